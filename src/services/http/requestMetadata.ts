import type { Store } from '@reduxjs/toolkit';

type Notice = { title?: string; message?: string };

/**
 * What the user is told when the request fails: nothing (`false`), these texts in place of the
 * default ones, or the result of a function that gets the store (nothing means no notice).
 */
export type ErrorNotification =
  boolean | Notice | ((store: Pick<Store, 'getState' | 'dispatch'>) => Notice | null | undefined);

export type RequestMetadata = { errorNotification?: ErrorNotification };

declare module 'axios' {
  interface AxiosRequestConfig {
    metadata?: RequestMetadata;
  }
}
