import type { InternalAxiosRequestConfig } from 'axios';

import { isRepeatable } from './repeats';

/** Screens and lists begin their requests a moment after they hear of a long stay. */
const MOMENT_MS = 2000;

let end = 0;

/** Tells that the app now reads again by itself what is in front. */
export function beginUnasked(): void {
  end = Date.now() + MOMENT_MS;
}

/**
 * Such a read fails without a notice: its screen keeps what it shows, or says already that it could
 * not be loaded.
 */
export function unaskedInterceptor(config: InternalAxiosRequestConfig) {
  const isRead = isRepeatable(config) && config.method !== 'delete';
  if (isRead && Date.now() < end) {
    config.metadata = { errorNotification: false, ...config.metadata };
  }
  return config;
}
