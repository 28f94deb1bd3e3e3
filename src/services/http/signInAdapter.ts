import axios, { type AxiosAdapter, type InternalAxiosRequestConfig } from 'axios';

import { getSignInMark, type SignInMark } from '@/store/signInMark';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The sign-in in whose name the request was first made; its repeats keep it. */
    signIn?: SignInMark;
  }
}

export function signInInterceptor(config: InternalAxiosRequestConfig) {
  config.signIn ??= getSignInMark();
  return config;
}

/**
 * Sends a request, and each of its repeats, only while its sign-in runs. At the end of that the
 * caller gets a cancellation; a write that is under way still reaches the service.
 */
export const signInAdapter: AxiosAdapter = (config) =>
  (config.signIn ?? getSignInMark()).guard(() => axios.getAdapter(axios.defaults.adapter)(config));
