import { initialWindowMetrics } from 'react-native-safe-area-context';

import { hasNotch } from './device';

jest.mock('react-native-safe-area-context', () => ({ initialWindowMetrics: { insets: {} } }));

test.each([
  ['upright', { top: 59, bottom: 34, left: 0, right: 0 }, true],
  ['on its side', { top: 0, bottom: 21, left: 59, right: 59 }, true],
  ['without a notch', { top: 20, bottom: 0, left: 0, right: 0 }, false],
  ['without a notch, on its side', { top: 0, bottom: 0, left: 0, right: 0 }, false],
])('the header respects the notch of an iPhone that was started %s', (_, insets, expected) => {
  Object.assign(initialWindowMetrics ?? {}, { insets });
  expect(hasNotch()).toBe(expected);
});
