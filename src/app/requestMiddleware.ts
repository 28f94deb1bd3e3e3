import { isAction, type Middleware } from '@reduxjs/toolkit';
import { isAxiosError } from 'axios';

import { apiClient } from '@/services/http/apiClient';
import { getOutcomeTypes, type ShapedRequest } from '@/store/createApiAction';
import { getSignInMark } from '@/store/signInMark';
import { readAnswer } from '@/utils/shape';

type RequestAction = { type: string; payload: ShapedRequest };

function isRequest(action: unknown): action is RequestAction {
  if (!isAction(action) || !('payload' in action)) return false;
  const { payload } = action;
  return (
    typeof payload === 'object' &&
    payload !== null &&
    'request' in payload &&
    Boolean(payload.request) &&
    // A failure of the HTTP client has a `request` too, and must not be sent again.
    !isAxiosError(payload)
  );
}

/** The answer without its request, whose headers hold the user's token. */
async function load({ request, shape }: ShapedRequest) {
  const { data, status } = await apiClient.request(request);
  return { data: readAnswer(shape, data), status };
}

/**
 * Sends the request in an action, and dispatches its result as "-success" or "-fail", unless the
 * sign-in has ended by then. Dispatching such an action returns a promise that settles when the
 * request has ended.
 */
export const requestMiddleware: Middleware = () => (next) => (action) => {
  if (!isRequest(action)) return next(action);
  const { type, payload } = action;
  const outcomes = getOutcomeTypes(type);
  const signIn = getSignInMark();
  const answer = (outcome: object) => (signIn.hasEnded ? undefined : next(outcome));
  next(action);
  return load(payload).then(
    (loaded) => answer({ type: outcomes.success, payload: loaded }),
    (error: unknown) => answer({ type: outcomes.fail, payload: null, error }),
  );
};
