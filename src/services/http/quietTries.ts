import axios, { type InternalAxiosRequestConfig } from 'axios';

import { isRepeatable } from './repeats';

const MOMENT = 500;
let begunAt = -Infinity;
/** The addresses that have not answered. */
const failed = new Set<string | undefined>();

/**
 * Begins a load again that has failed, without a press. Its user was told the first time, so it now
 * fails without a notice.
 */
export function tryQuietly(load: () => void) {
  begunAt = Date.now();
  load();
}

/** The requests of a quiet try follow a moment later, once what asks for them has been drawn. */
export function quietTryInterceptor(config: InternalAxiosRequestConfig) {
  const isRead = isRepeatable(config) && config.method !== 'delete';
  if (isRead && failed.has(config.url) && Date.now() - begunAt < MOMENT)
    config.metadata = { ...config.metadata, errorNotification: false };
  return config;
}

/** Any other request at that time comes from a press, and its failure is told. */
export function noteFailedInterceptor(failure: unknown): never {
  if (axios.isAxiosError(failure)) failed.add(failure.config?.url);
  throw failure;
}
