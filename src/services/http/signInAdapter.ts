import axios, { type AxiosAdapter, CanceledError, type InternalAxiosRequestConfig } from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { getStore } from '@/hub/appStore';
import { getSignInMark, type SignInMark } from '@/store/signInMark';
import { isLoggedIn } from '@/store/user/selectors';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The sign-in in whose name the request was first made; its repeats keep it. */
    signIn?: SignInMark;
  }
}

/**
 * After a sign-out the screens stand for a moment longer. What they still ask for would be refused,
 * and the login screen tell of a failed load in place of why it is there.
 */
export function signInInterceptor(config: InternalAxiosRequestConfig) {
  if (!isLoggedIn(getStore().getState())) throw new CanceledError(AppConstants.ERROR_CANCEL_LOAD);
  config.signIn ??= getSignInMark();
  return config;
}

/**
 * Sends a request, and each of its repeats, only while its sign-in runs. At the end of that the
 * caller gets a cancellation; a write that is under way still reaches the service.
 */
export const signInAdapter: AxiosAdapter = (config) =>
  (config.signIn ?? getSignInMark()).guard(() => axios.getAdapter(axios.defaults.adapter)(config));
