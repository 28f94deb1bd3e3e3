import { isChanged } from './alertInputs';
import type { Alert } from './types';

const english = { Key: 'language', Values: ['English'] };
const alert: Alert = {
  Id: 'a',
  Name: 'Dubai',
  Type: 1,
  Frequency: 1,
  ScheduledDateTime: '2026-12-30T06:30:00',
  DeliveryMethods: ['Email', 'PushNotification'],
  Values: ['PCA123', 'PCX001'],
  KeyValues: [english],
};
const symbols = { Key: 'symbol', Values: ['PCX001', 'PCA123'] };

test.each<[string, boolean, Partial<Alert>]>([
  ['the day of the next mail', false, { ScheduledDateTime: '2026-12-31T06:30:00' }],
  [
    'the form of the criteria, and their order',
    false,
    { Values: undefined, KeyValues: undefined, Criterias: [[english, symbols]] },
  ],
  ['the order of the ways', false, { DeliveryMethods: ['PushNotification', 'Email'] }],
  ['the hour', true, { ScheduledDateTime: '2026-12-30T07:30:00' }],
  ['the label', true, { Name: 'Dubai, daily' }],
  ['the prices', true, { Values: ['PCA123'] }],
  ['the language', true, { KeyValues: [{ Key: 'language', Values: ['Spanish'] }] }],
  ['the way', true, { DeliveryMethods: ['Email'] }],
  ['the pause', true, { IsDisabled: true }],
])('another value for %s is a change by the user: %s', (_what, isByUser, change) => {
  expect(isChanged(alert, { ...alert, ...change })).toBe(isByUser);
});
