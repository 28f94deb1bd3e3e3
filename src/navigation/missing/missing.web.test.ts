import { MAIN_ROUTES, MENU_ROUTES, Overlays } from '@/hub/names';

import { mountedScreens } from '../mountedScreens';
import { overlays } from '../overlays/overlays';
import { signInOverlays } from '../overlays/signInOverlays';
import { screens } from '../screens';

/** An event, and two ids that nothing opens. */
const withoutOverlay: readonly string[] = [
  Overlays.CloseOverlay,
  Overlays.FilterMultiSheet,
  Overlays.EditCalculations,
];

const missingScreens = mountedScreens.filter((name) => !screens[name]);
const missingOverlays = Object.values(Overlays).filter(
  (id) => !(id in overlays) && !(id in signInOverlays) && !withoutOverlay.includes(id),
);

// Whoever builds one takes its line away: in the end both lists are empty.
const screensToCome = [
  MAIN_ROUTES.PowerBIPage,
  MAIN_ROUTES.QuicksightPage,
  MENU_ROUTES.AnalyticsResearch,
  MENU_ROUTES.ClientEvents,
];

const overlaysToCome = [Overlays.BaseMap, Overlays.SearchSymbol];

test.each<[string, string[], string[]]>([
  ['screens', missingScreens, screensToCome],
  ['overlays', missingOverlays, overlaysToCome],
])('exactly the listed %s are missing', (_kind, missing, listed) => {
  expect(missing.toSorted()).toEqual(listed.toSorted());
});
