import axios, { type AxiosResponse } from 'axios';

import { getStore } from '@/hub/appStore';
import { getSignInMark, type SignInMark } from '@/store/signInMark';
import { getToken, isLoggedIn } from '@/store/user/selectors';
import { logout, refreshTokenSuccess } from '@/store/user/slice';
import type { AuthToken } from '@/store/user/types';

import { getStatus, TokenNotRenewedError } from './callEnd';
import { NoRefreshTokenError } from './oktaService';
import type { TokenRefreshCoordinator } from './TokenRefreshCoordinator';
import { withExpiryNotice, withNotice } from './withNotice';

/** Whether the identity provider requires the user to sign in again. */
const isFinal = (error: unknown) =>
  error instanceof NoRefreshTokenError || [400, 401].includes(getStatus(error));

const isUnauthorized = (error: unknown) => getStatus(error) === 401;

/** Signs the user out, and returns the error with the reason. */
function endSession(reason: unknown, signIn: SignInMark) {
  const expiry = withExpiryNotice(reason);
  // Several requests may have waited for the same refresh; the first one signs the user out.
  if (!signIn.hasEnded) getStore().dispatch(logout({ isSessionExpire: true }));
  return expiry;
}

/**
 * Requests and stores new tokens, or waits for a request that is already running. The session ends
 * only if the request is refused. Without an answer the old tokens stay, for the next attempt.
 */
export async function renewToken(
  coordinator: TokenRefreshCoordinator,
  token: AuthToken,
  signIn = getSignInMark(),
): Promise<AuthToken> {
  try {
    const result = await signIn.guard(() => coordinator.requestRefresh({ token }));
    if (result.shouldUpdateStorageTokens && !signIn.hasEnded) {
      getStore().dispatch(refreshTokenSuccess(result));
    }
    return result.token;
  } catch (error) {
    // The end of the sign-in cancels the request, which says nothing about the token.
    if (axios.isCancel(error)) throw error;
    throw isFinal(error) ? endSession(error, signIn) : new TokenNotRenewedError();
  }
}

/**
 * Handles a 401: refreshes the token and repeats the request once. A second 401 signs the user out.
 * All requests must share the coordinator.
 */
export const createErrorInterceptor =
  (coordinator: TokenRefreshCoordinator) =>
  async (failure: unknown): Promise<AxiosResponse> => {
    const { getState } = getStore();
    const token = getToken(getState());
    const config = axios.isAxiosError(failure) ? failure.config : undefined;

    if (
      !isUnauthorized(failure) ||
      !config?.headers.has('Authorization') ||
      !config.signIn ||
      !isLoggedIn(getState()) ||
      !token
    ) {
      throw failure;
    }

    const { signIn, metadata } = config;
    const renewed = await renewToken(coordinator, token, signIn).catch((error: unknown) => {
      throw error instanceof TokenNotRenewedError
        ? withNotice(error, metadata?.errorNotification)
        : error;
    });
    config.headers.set('Authorization', `Bearer ${renewed.access_token}`);
    try {
      // Outside the client, so that a second refusal is final.
      return await axios.request(config);
    } catch (error) {
      throw isUnauthorized(error) ? endSession(error, signIn) : error;
    }
  };
