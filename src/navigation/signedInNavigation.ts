import { deepLinkParser } from './links/deepLinkParser';
import { pushPayloadParser } from './links/pushPayloadParser';
import { getOpenRoutes } from './mainStack/getOpenRoutes';
import { overlays } from './overlays/overlays';

/** Navigation's share of what lies behind the sign-in: all that leads to a feature. */
export const signedInNavigation = {
  getOpenRoutes,
  overlays,
  parsers: { deepLinkParser, pushPayloadParser },
};

export type SignedInNavigation = typeof signedInNavigation;
