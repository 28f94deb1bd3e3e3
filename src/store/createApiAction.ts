import { createAction, type PayloadAction } from '@reduxjs/toolkit';

/** A request that the store's request middleware sends through the main HTTP client. */
export type ApiRequest = {
  request: {
    url: string;
    method?: string;
    data?: unknown;
    params?: Record<string, unknown>;
  };
};

/** What the "-success" action of a request carries. */
export type ApiResponse<Data> = { data: Data };

/**
 * An action that loads something, with the action creators of its outcomes beside it.
 * `Data` is the body of the answer.
 */
export function createApiAction<Data, Args extends unknown[] = []>(
  type: string,
  createPayload: (...args: Args) => ApiRequest,
) {
  const create = (...args: Args): PayloadAction<ApiRequest> => ({
    type,
    payload: createPayload(...args),
  });

  return Object.assign(create, {
    request: createAction<ApiRequest>(type),
    success: createAction<ApiResponse<Data>>(`${type}-success`),
    fail: createAction(`${type}-fail`, (error: unknown) => ({ payload: null, error })),
  });
}
