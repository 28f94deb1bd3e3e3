import type { QueryKey } from '@tanstack/react-query';

import { queryClient } from './queryClient';
import { getSignInMark } from './signInMark';

/**
 * Equal questions at a time share the answer that is on its way; nothing is kept after it. Take it
 * where an answer from a moment ago is as good as a new one, and do not change what it brings.
 */
export const shareAnswer = <Answer>(
  question: QueryKey,
  ask: () => Promise<Answer>,
): Promise<Answer> =>
  // A sign-out cancels all queries, which would count as a failure.
  getSignInMark().guard(() =>
    queryClient.fetchQuery({ queryKey: ['shared', ...question], queryFn: ask, gcTime: 0 }),
  );
