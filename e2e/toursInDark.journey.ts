import { after } from 'node:test';

import { checkTours } from './checkTours';
import { closeBrowser } from './harness';

after(closeBrowser);

checkTours('dark', { email: 'spanish@example.com', language: 'spanish' });
