import { hearOfAlert } from '@/features/alerts/feed/slice';

import { deepLinkParser } from './links/deepLinkParser';
import { pushPayloadParser } from './links/pushPayloadParser';
import { getOpenRoutes } from './mainStack/getOpenRoutes';
import { OverlayRegistry } from './overlays/OverlayRegistry';

/** The navigation for signed-in users: everything that leads to a feature. */
export const signedInNavigation = {
  getOpenRoutes,
  overlays: OverlayRegistry,
  /** What becomes of links and pushes. */
  parsers: { deepLinkParser, pushPayloadParser, hearOfAlert },
};

export type SignedInNavigation = typeof signedInNavigation;
