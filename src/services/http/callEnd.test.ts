import { type CallEnd, getCallEnd, isDisconnected, TokenNotRenewedError } from './callEnd';

test.each<[string, unknown, CallEnd]>([
  ['a lost connection', { message: 'Network Error' }, 'lost'],
  ['a time-out', { message: 'timeout of 60000ms exceeded' }, 'lost'],
  ['a refusal in offline mode', { name: 'OFFLINE_MODE_ERROR' }, 'unreachable'],
  ['a token that could not be renewed', new TokenNotRenewedError(), 'unreachable'],
  [
    'a broken certificate chain',
    { message: 'Network Error', request: { responseText: 'Chain validation failed' } },
    'refused',
  ],
  ['an error answer', { message: 'Request failed with status code 503' }, 'refused'],
  ['no error', undefined, 'refused'],
])('%s', (_name, error, end) => {
  expect(getCallEnd(error)).toBe(end);
});

test.each([
  ['a lost connection', { message: 'Network Error' }, true],
  ['a time-out', { message: 'timeout of 60000ms exceeded' }, false],
  [
    'a time-out on Android',
    { message: 'Network Error', request: { responseText: 'timeout' } },
    false,
  ],
])('whether the line is dead after %s', (_name, error, isDead) => {
  expect(isDisconnected(error)).toBe(isDead);
});
