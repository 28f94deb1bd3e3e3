import { getSignInMark } from '@/store/signInMark';

import { getFreshAccessToken } from './apiClient';
import { getStatus } from './callEnd';

/**
 * For calls that cannot use `apiClient`. If the service refuses the token, the call is repeated
 * once with a new one. Both are cancelled when the sign-in ends.
 */
export async function callWithToken<Answer>(
  call: (token: string) => Promise<Answer>,
): Promise<Answer> {
  const signIn = getSignInMark();
  const send = (token = '') => signIn.guard(() => call(token));
  const token = await signIn.guard(() => getFreshAccessToken());
  try {
    return await send(token);
  } catch (error) {
    if (getStatus(error) !== 401) throw error;
    return send(await signIn.guard(() => getFreshAccessToken(token)));
  }
}
