import { QueryClient } from '@tanstack/react-query';

/** Answers that screens share. Requests run offline too, so that they fail as every other call. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { networkMode: 'always' }, mutations: { networkMode: 'always' } },
});
