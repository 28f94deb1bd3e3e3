import type { QueryFunctionContext } from '@tanstack/react-query';

import { getSignInMark } from './signInMark';

/**
 * Answers a query that several views share, such as the card of a widget and its full view. Whoever
 * opens another one while it loads gets a load of his own if that fails, without a word about the first.
 */
export async function readForViews<Answer>(
  { client, queryKey }: Pick<QueryFunctionContext, 'client' | 'queryKey'>,
  ask: () => Promise<Answer>,
): Promise<Answer> {
  const signIn = getSignInMark();
  const countViews = () => client.getQueryCache().find({ queryKey })?.getObserversCount() ?? 0;
  const before = countViews();
  try {
    return await ask();
  } catch (error) {
    if (signIn.hasEnded || countViews() <= before) throw error;
    return ask();
  }
}
