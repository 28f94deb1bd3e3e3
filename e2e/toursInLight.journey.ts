import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { checkTours } from './checkTours';
import { closeBrowser } from './harness';
import { openable } from './openScreens';
import { assertReadableTurned } from './readable/assertReadable';
import { unopened } from './tours';

after(closeBrowser);

const { opened, unfinished } = checkTours(
  'light',
  { email: 'full@example.com' },
  assertReadableTurned,
);

test('the tours open every screen and overlay that something leads to', (journey) => {
  // A tour that has failed is no proof that nothing leads to its last screens.
  if (unfinished.size > 0) return journey.skip();
  assert.deepEqual(
    openable.filter((name) => !opened.has(name)).sort(),
    Object.keys(unopened).sort(),
  );
});
