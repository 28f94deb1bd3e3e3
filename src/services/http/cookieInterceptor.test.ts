import { AxiosHeaders, type AxiosResponse } from 'axios';

import { watch } from '@/services/watch/watch';

import { cookieInterceptor } from './cookieInterceptor';

const answerWith = (lines?: string[]): AxiosResponse => ({
  data: null,
  status: 200,
  statusText: 'OK',
  headers: lines ? { 'set-cookie': lines } : {},
  config: { headers: new AxiosHeaders() },
});

const sendBraskStack = jest.spyOn(watch, 'sendBraskStack').mockImplementation();
afterEach(() => sendBraskStack.mockClear());

test.each([
  [
    ['BraskStack=STACK1; Expires=Wed, 21 Oct 2026 07:28:00 GMT; Path=/', 'Secure'],
    [{ name: 'BraskStack', value: 'STACK1' }],
  ],
  [
    ['a=1=2; Path=/, BraskStack=STACK1; HttpOnly'],
    [
      { name: 'a', value: '1' },
      { name: 'BraskStack', value: 'STACK1' },
    ],
  ],
])('the watch is sent the cookies in %j', (lines, cookies) => {
  const answer = answerWith(lines);
  expect(cookieInterceptor(answer)).toBe(answer);
  expect(sendBraskStack).toHaveBeenCalledWith(cookies);
});

test('an answer without cookies leaves the watch alone', () => {
  cookieInterceptor(answerWith());
  expect(sendBraskStack).not.toHaveBeenCalled();
});
