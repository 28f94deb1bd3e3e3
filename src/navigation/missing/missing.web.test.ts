import { Overlays } from '@/hub/names';

import { overlays } from '../overlays/overlays';
import { signInOverlays } from '../overlays/signInOverlays';

/** An event, and two ids that nothing opens. */
const withoutOverlay: readonly string[] = [
  Overlays.CloseOverlay,
  Overlays.FilterMultiSheet,
  Overlays.EditCalculations,
];

const missingOverlays = Object.values(Overlays).filter(
  (id) => !(id in overlays) && !(id in signInOverlays) && !withoutOverlay.includes(id),
);

// Whoever builds one takes its line away: in the end the list is empty.
const overlaysToCome = [Overlays.BaseMap];

test('exactly the listed overlays are missing', () => {
  expect(missingOverlays.toSorted()).toEqual(overlaysToCome.toSorted());
});
