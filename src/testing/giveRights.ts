import type { Dispatch } from '@reduxjs/toolkit';

import { login } from '@/store/user/slice';

/** Signs in a user with these rights, without a service. */
export function giveRights({ dispatch }: { dispatch: Dispatch }, ...pages: string[]) {
  const user = { token: null, internalUser: false, isLMEUser: false, pages };
  dispatch(login({ user, method: 'credentials', isTablet: false }));
}
