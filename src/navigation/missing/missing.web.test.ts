import { Overlays } from '@/hub/names';

import { mountedScreens } from '../mountedScreens';
import { overlays } from '../overlays/overlays';
import { screens } from '../screens';

/** An event, and two ids that nothing opens. */
const withoutOverlay: readonly string[] = [
  Overlays.CloseOverlay,
  Overlays.FilterMultiSheet,
  Overlays.EditCalculations,
];

const missingScreens = mountedScreens.filter((name) => !screens[name]);
const missingOverlays = Object.values(Overlays).filter(
  (id) => !overlays[id] && !withoutOverlay.includes(id),
);

// Whoever adds some takes them off the number: in the end it is 0.
test.each([
  ['screens', missingScreens, 42],
  ['overlays', missingOverlays, 39],
])('no more %s are missing than before', (_kind, missing, known) => {
  expect(missing.slice(known)).toEqual([]);
});
