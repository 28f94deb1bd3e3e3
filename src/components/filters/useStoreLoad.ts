import { useState } from 'react';

import { useTopic } from '@/hooks/useTopic';

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** A load into the store has failed, as the action of this type tells. */
    'load-failed': { type: string; error: unknown };
  }
}

/** A load whose result a view finds in the store: it knows whether the last one has failed. */
export function useStoreLoad(load: () => void, isFailure: (type: string) => boolean) {
  const [error, setError] = useState<unknown>();
  useTopic('load-failed', (failure) => {
    if (isFailure(failure.type)) setError(failure.error);
  });

  return {
    error,
    load() {
      setError(undefined);
      load();
    },
  };
}
