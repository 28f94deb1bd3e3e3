/*
 * Runs the tours as "dark" for an account set to Spanish; a stop is checked for readability before
 * it is looked at again.
 */
import { after } from 'node:test';

import { checkTours } from './checkTours';
import { closeBrowser } from './harness';
import { assertSameAgain } from './lookAgain';
import { assertReadable } from './readable/assertReadable';

after(closeBrowser);

checkTours('dark', { email: 'spanish@example.com', language: 'spanish' }, async (page, stop) => {
  await assertReadable(page, stop);
  await assertSameAgain(page, stop);
});
