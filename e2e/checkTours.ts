import assert from 'node:assert/strict';
import { describe, test } from 'node:test';

import { assertAccessible, findMuteStops } from './accessibility';
import { withApp } from './harness';
import { tours } from './tours';

/** Makes a test of each tour: axe looks at every screen on it, and so does a finger on Tab. */
export function checkTours(colorScheme: 'light' | 'dark') {
  describe('axe finds nothing serious', { concurrency: 4 }, () => {
    for (const [name, screens] of Object.entries(tours)) {
      test(`in ${name}, ${colorScheme}`, () =>
        withApp({ colorScheme }, async ({ page }) => {
          for (const [screen, ...steps] of screens) {
            for (const step of steps) await step(page);
            await assertAccessible(page, screen);
            assert.deepEqual({ [screen]: await findMuteStops(page) }, { [screen]: [] });
          }
        }));
    }
  });
}
