import axios, { type AxiosResponse } from 'axios';

import { getStore } from '@/hub/appStore';
import { t } from '@/i18n/t';
import { getSignInMark } from '@/store/signInMark';
import { getToken, isLoggedIn } from '@/store/user/selectors';
import { logout, refreshTokenFailed, refreshTokenSuccess } from '@/store/user/slice';
import type { AuthToken } from '@/store/user/types';

import type { TokenRefreshCoordinator } from './TokenRefreshCoordinator';
import { withNotice } from './withNotice';

/** Requests and stores new tokens, or waits for a request that is already running. */
export async function renewToken(
  coordinator: TokenRefreshCoordinator,
  token: AuthToken,
  signIn = getSignInMark(),
) {
  const result = await signIn.guard(() => coordinator.requestRefresh({ token }));
  if (result.shouldUpdateStorageTokens && !signIn.hasEnded) {
    getStore().dispatch(refreshTokenSuccess(result));
  }
  return result.token;
}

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
      !config.signIn ||
      !isLoggedIn(store.getState()) ||
      !token
    ) {
      throw failure;
    }

    const { signIn } = config;
    try {
      const renewed = await renewToken(coordinator, token, signIn);
      config.headers.set('Authorization', `Bearer ${renewed.access_token}`);
      // Outside the client, so that a second refusal is final.
      return await axios.request(config);
    } catch (error) {
      // Cancelled by the caller or by the end of the sign-in, which says nothing about the token.
      if (axios.isCancel(error)) throw error;

      const expiry = withNotice(error, {
        title: '',
        message: t('common.error.sessionExpireMessage'),
      });
      // Several requests may have waited for the same refresh; the first one signs the user out.
      if (!signIn.hasEnded) {
        store.dispatch(logout({ isSessionExpire: true }));
        store.dispatch(refreshTokenFailed(expiry));
      }
      throw expiry;
    }
  };
