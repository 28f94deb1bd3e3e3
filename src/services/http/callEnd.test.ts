import { type CallEnd, getCallEnd, TokenNotRenewedError } from './callEnd';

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
