import type { Store } from '@reduxjs/toolkit';

type Notice = { title?: string; message?: string };

/**
 * What the user is told when the request fails: nothing (`false`), a text of its own in place of
 * the default one, or what a function of the store gives (nothing for no notice).
 */
export type ErrorNotification =
  boolean | Notice | ((store: Pick<Store, 'getState' | 'dispatch'>) => Notice | null | undefined);

export type RequestMetadata = { errorNotification?: ErrorNotification };

declare module 'axios' {
  interface AxiosRequestConfig {
    metadata?: RequestMetadata;
  }
}
