import { createAction, type PayloadAction } from '@reduxjs/toolkit';

import type { Shape } from '@/utils/shape';

/** A request that the store's request middleware sends through the main HTTP client. */
export type ApiRequest = {
  request: {
    url: string;
    method?: string;
    data?: unknown;
    params?: Record<string, unknown>;
  };
};

/** A request with the shape through which its answer is read. */
export type ShapedRequest = ApiRequest & { shape: Shape<unknown> };

/** What the "-success" action of a request carries. */
export type ApiResponse<Data> = { data: Data };

/** The types of the actions that report success and failure of a request. */
export const getOutcomeTypes = (type: string) => ({
  success: `${type}-success`,
  fail: `${type}-fail`,
});

/**
 * An action that loads something, together with the action creators for success and failure.
 * `shape` is that of the answer's body.
 */
export function createApiAction<Data, Args extends unknown[] = []>(
  type: string,
  shape: Shape<Data>,
  createPayload: (...args: Args) => ApiRequest,
) {
  const create = (...args: Args): PayloadAction<ShapedRequest> => ({
    type,
    payload: { ...createPayload(...args), shape },
  });

  const outcomes = getOutcomeTypes(type);

  return Object.assign(create, {
    request: createAction<ApiRequest>(type),
    success: createAction<ApiResponse<Data>>(outcomes.success),
    fail: createAction(outcomes.fail, (error: unknown) => ({ payload: null, error })),
  });
}
