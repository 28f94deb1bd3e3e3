import { QueryClient } from '@tanstack/react-query';

import { subscribeSignInMark } from './signInMark';

/**
 * The cache of answers that screens share. Queries run offline too, so that they fail like every
 * other request. What is read again, and when, is up to the screen (`useInFront`).
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: { networkMode: 'always', retry: false, refetchOnWindowFocus: false },
    mutations: { networkMode: 'always' },
  },
});

// A failed query is repeated later. After a change of users that would use the new user's token.
subscribeSignInMark(() => void queryClient.cancelQueries());
