import { deepLinkParser } from './links/deepLinkParser';
import { pushPayloadParser } from './links/pushPayloadParser';
import { getOpenRoutes } from './mainStack/getOpenRoutes';
import { OverlayRegistry } from './overlays/OverlayRegistry';

/** Navigation's share of what lies behind the sign-in: all that leads to a feature. */
export const signedInNavigation = {
  getOpenRoutes,
  overlays: OverlayRegistry,
  parsers: { deepLinkParser, pushPayloadParser },
};

export type SignedInNavigation = typeof signedInNavigation;
