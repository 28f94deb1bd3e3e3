import axios, { type AxiosAdapter, CanceledError, type InternalAxiosRequestConfig } from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { getStore } from '@/hub/appStore';
import { getSignInMark, type SignInMark } from '@/store/signInMark';
import { isLoggedIn } from '@/store/user/selectors';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The sign-in during which the request was first made; repeats keep it. */
    signIn?: SignInMark;
  }
}

/**
 * After a sign-out the screens stay for a moment. If their requests were still sent, they would be
 * refused, and the login screen would show that failure and not why the user was signed out.
 */
export function signInInterceptor(config: InternalAxiosRequestConfig) {
  if (!isLoggedIn(getStore().getState())) throw new CanceledError(AppConstants.ERROR_CANCEL_LOAD);
  config.signIn ??= getSignInMark();
  return config;
}

/**
 * Sends a request, and repeats of it, only while its sign-in lasts. When that ends, the caller gets
 * a cancellation; a write that is already under way still reaches the service.
 */
export const signInAdapter: AxiosAdapter = (config) =>
  (config.signIn ?? getSignInMark()).guard(() => axios.getAdapter(axios.defaults.adapter)(config));
