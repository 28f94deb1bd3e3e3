import { configService } from '@/config/configService';

import { getAlertErrorMessage } from './getAlertErrorMessage';

test.each([
  [undefined, ''],
  ['Prices < 3 and > 1', 'Prices < 3 and > 1'],
  ['Plain <{marker}>', 'Plain <{marker}>'],
  ['Contact <{reportSupportError}> now.', 'Contact SUPPORT now.'],
  ['Write to <<mailToSupport>> or <{mailto:a@b.test}>', 'Write to SUPPORT or a@b.test'],
  [
    'Use the <{inlineAction:not_used:web: experience}> or <{this}>',
    'Use the web: experience or this',
  ],
])('%j is read as %j', (message, spoken) => {
  const { email } = configService.getSupportItems();
  expect(getAlertErrorMessage({ message })).toBe(spoken.replace('SUPPORT', email));
});
