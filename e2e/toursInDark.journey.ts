import { after } from 'node:test';

import { checkTours } from './checkTours';
import { closeBrowser } from './harness';
import { assertSameAgain } from './lookAgain';

after(closeBrowser);

checkTours('dark', { email: 'spanish@example.com', language: 'spanish' }, assertSameAgain);
