import type { Dispatch } from '@reduxjs/toolkit';

import { oktaService } from '@/services/http/oktaService';
import { login } from '@/store/user/slice';
import type { UserProfile } from '@/store/user/types';

/** Signs in a user of the local service, without the reads that follow a login. */
export async function signInTestUser(
  { dispatch }: { dispatch: Dispatch },
  email = 'full@example.com',
  profile: Pick<UserProfile, 'countries' | 'pages'> = {},
) {
  const token = await oktaService.getOKTAToken(email, 'tavrin');
  const user = {
    email,
    token,
    internalUser: false,
    isLMEUser: email.startsWith('lme'),
    ...profile,
  };
  dispatch(login({ user, method: 'credentials', isTablet: false }));
  return user;
}
