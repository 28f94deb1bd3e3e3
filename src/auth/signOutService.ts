import type { AxiosResponse } from 'axios';

import { configService } from '@/config/configService';
import { getStore } from '@/hub/appStore';
import { getOktaFormHeaders } from '@/services/http/oktaService';
import { plainApiClient } from '@/services/http/plainApiClient';
import { getToken } from '@/store/user/selectors';

/** Somebody has pressed "Sign Out", and waits. */
const PATIENCE_MS = 5000;

export const signOutService = {
  /** Revokes the user's access token. Never rejects: a sign-out does not depend on it. */
  async logout(): Promise<AxiosResponse | { error: string }> {
    try {
      return await plainApiClient.post(
        configService.getEnv().okta_logout,
        { token_type_hint: 'access_token', token: getToken(getStore().getState())?.access_token },
        { headers: getOktaFormHeaders(), timeout: PATIENCE_MS },
      );
    } catch {
      return { error: 'Sign out error' };
    }
  },
};
