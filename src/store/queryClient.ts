import { QueryClient } from '@tanstack/react-query';

import { subscribeSignInMark } from './signInMark';

/** Answers that screens share. Requests run offline too, so that they fail as every other call. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { networkMode: 'always' }, mutations: { networkMode: 'always' } },
});

// A query that failed is tried again later, which would be with the token of the next user.
subscribeSignInMark(() => void queryClient.cancelQueries());
