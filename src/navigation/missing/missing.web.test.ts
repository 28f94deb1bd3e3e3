import { Overlays } from '@/hub/names';

import { overlays } from '../overlays/overlays';
import { signInOverlays } from '../overlays/signInOverlays';

/** An event, and three ids that nothing opens. */
const withoutOverlay: readonly string[] = [
  Overlays.CloseOverlay,
  Overlays.FilterMultiSheet,
  Overlays.EditCalculations,
  Overlays.BaseMap,
];

const missingOverlays = Object.values(Overlays).filter(
  (id) => !(id in overlays) && !(id in signInOverlays) && !withoutOverlay.includes(id),
);

test('no overlay is missing', () => {
  expect(missingOverlays).toEqual([]);
});
