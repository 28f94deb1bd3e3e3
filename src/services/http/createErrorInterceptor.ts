import axios, { type AxiosResponse } from 'axios';

import { getStore } from '@/hub/appStore';
import { t } from '@/i18n/t';
import { getToken, isLoggedIn, isSessionExpire } from '@/store/user/selectors';
import { logout, refreshTokenFailed, refreshTokenSuccess } from '@/store/user/slice';

import type { TokenRefreshCoordinator } from './TokenRefreshCoordinator';
import { withNotice } from './withNotice';

/**
 * Answers a 401: refreshes the token and repeats the request once, or signs the user out. Made with
 * the coordinator that all requests share.
 */
export const createErrorInterceptor =
  (coordinator: TokenRefreshCoordinator) =>
  async (failure: unknown): Promise<AxiosResponse> => {
    const store = getStore();
    const token = getToken(store.getState());
    const config = axios.isAxiosError(failure) ? failure.config : undefined;
    const isRefused = axios.isAxiosError(failure) && failure.response?.status === 401;

    if (
      !isRefused ||
      !config?.headers.has('Authorization') ||
      !isLoggedIn(store.getState()) ||
      !token
    ) {
      throw failure;
    }

    const sessionTokens = [token.access_token];
    // Whoever signs out, or in again, during the refresh must not feel its outcome.
    const hasSessionEnded = () => {
      const current = getToken(store.getState())?.access_token;
      return current ? !sessionTokens.includes(current) : !isSessionExpire(store.getState());
    };

    try {
      const result = await coordinator.requestRefresh({ token });
      sessionTokens.push(result.token.access_token);
      if (hasSessionEnded()) throw failure;
      if (result.shouldUpdateStorageTokens) {
        store.dispatch(refreshTokenSuccess(result));
      }

      config.headers.set('Authorization', `Bearer ${result.token.access_token}`);
      // Outside the client, so that a second refusal is final.
      return await axios.request(config);
    } catch (error) {
      if (hasSessionEnded()) throw withNotice(error, false);
      store.dispatch(logout({ isSessionExpire: true }));
      const expiry = withNotice(error, {
        title: '',
        message: t('common.error.sessionExpireMessage'),
      });
      store.dispatch(refreshTokenFailed(expiry));
      throw expiry;
    }
  };
