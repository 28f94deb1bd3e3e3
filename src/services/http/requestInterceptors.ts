import type { InternalAxiosRequestConfig } from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { getStore } from '@/hub/appStore';
import { platformName } from '@/platform/device/device';
import { getLanguageCode } from '@/store/user/getLanguageCode';
import { getToken, isOfflineMode } from '@/store/user/selectors';

import { checkIsTokenExpires } from './jwt';

export const originAppHeader = { 'X-Origin-App': `Mobile/${platformName}` };

export function userHeadersInterceptor(config: InternalAxiosRequestConfig) {
  // Browsers set this header themselves, and log an error when a page tries to.
  if (platformName !== 'web') {
    config.headers.set('User-Agent', `TavrinMobile/${platformName}`);
  }
  config.headers.set(originAppHeader);
  if (!config.headers.has('appkey')) {
    config.headers.set('appkey', 'realtime');
  }
  return config;
}

export function offlineModeInterceptor(config: InternalAxiosRequestConfig) {
  if (isOfflineMode(getStore().getState())) {
    const error = new Error(AppConstants.OFFLINE_MODE_ERROR);
    error.name = AppConstants.OFFLINE_MODE_ERROR;
    throw error;
  }
  return config;
}

/**
 * A token that is about to run out is not sent: the service answers the text in its place with
 * 401, which starts a refresh and repeats the request.
 */
export function bearerTokenInterceptor(config: InternalAxiosRequestConfig) {
  const token = getToken(getStore().getState());
  if (token?.access_token) {
    const credential = checkIsTokenExpires(token) ? 'Invalid Token' : token.access_token;
    config.headers.set('Authorization', `Bearer ${credential}`);
  }
  return config;
}

export function preferredLanguageInterceptor(config: InternalAxiosRequestConfig) {
  config.headers.set('x-preferred-language', getLanguageCode(getStore().getState()));
  return config;
}
