import axios from 'axios';
import axiosRetry from 'axios-retry';

import { AppConstants } from '@/constants/appConstants';
import { getStore } from '@/hub/appStore';
import { getToken } from '@/store/user/selectors';

import { createApiErrorInterceptor } from './apiErrorInterceptor';
import { concealRequestInterceptor } from './concealRequestInterceptor';
import { cookieInterceptor } from './cookieInterceptor';
import { createErrorInterceptor, renewToken } from './createErrorInterceptor';
import { inTurn } from './inTurn';
import { checkIsTokenExpires } from './jwt';
import { goneInterceptor, mayRepeat } from './repeats';
import {
  bearerTokenInterceptor,
  offlineModeInterceptor,
  preferredLanguageInterceptor,
  userHeadersInterceptor,
} from './requestInterceptors';
import { withoutSilence } from './silence';
import { signInAdapter, signInInterceptor } from './signInAdapter';
import { withTimeToWrite } from './timeToWrite';
import { TokenRefreshCoordinator } from './TokenRefreshCoordinator';
import { unaskedInterceptor } from './unasked';

const coordinator = new TokenRefreshCoordinator();

/** The client for all requests of the signed-in user. They are cancelled when the sign-in ends. */
export const apiClient = axios.create({
  adapter: inTurn(withTimeToWrite(withoutSilence(signInAdapter))),
  timeout: AppConstants.API_REQUEST_TIMEOUT,
  headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
});

// Request interceptors run in the reverse order of these lines, response interceptors in their
// order.
apiClient.interceptors.request.use(unaskedInterceptor);
apiClient.interceptors.request.use(userHeadersInterceptor);
apiClient.interceptors.request.use(offlineModeInterceptor);
apiClient.interceptors.request.use(bearerTokenInterceptor);

apiClient.interceptors.response.use(null, createErrorInterceptor(coordinator));
// Added after the token's interceptor, so that a call is also repeated if the answer to its second
// attempt is lost.
axiosRetry(apiClient, {
  retries: 3,
  retryDelay: (retryCount) => retryCount * 300,
  retryCondition: mayRepeat,
});
apiClient.interceptors.response.use(null, goneInterceptor);
apiClient.interceptors.response.use(null, createApiErrorInterceptor());
apiClient.interceptors.response.use(cookieInterceptor);
apiClient.interceptors.response.use(null, concealRequestInterceptor);

apiClient.interceptors.request.use(preferredLanguageInterceptor);
apiClient.interceptors.request.use(signInInterceptor);

/** Makes the sources of cancellable requests. */
export const { CancelToken } = axios;

/**
 * For requests that are made without this client: the access token, renewed if it is about to
 * expire or is the one that a service has refused.
 */
export async function getFreshAccessToken(refused?: string): Promise<string | undefined> {
  const token = getToken(getStore().getState());
  if (!token) return undefined;
  const isUsable = token.access_token !== refused && !checkIsTokenExpires(token);
  return isUsable ? token.access_token : (await renewToken(coordinator, token)).access_token;
}
