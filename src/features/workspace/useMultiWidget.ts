import { useCallback } from 'react';

import { useTopic } from '@/hooks/useTopic';
import { Observable } from '@/hub/Observable';

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** From the full view of a widget to the card of its container, whose id ends the name. */
    [topic: `updateWidget-${string}`]: unknown;
  }
}

type MultiWidgetInput = {
  containerId: string;
  /** Hears all but empty payloads. */
  updateCallback?: (payload: unknown) => void;
};

/** Both ends of the line from a container's full view to its card. Widgets send by `useWidget`. */
export function useMultiWidget({ containerId, updateCallback }: MultiWidgetInput) {
  const topic = `updateWidget-${containerId}` as const;
  useTopic(topic, (payload) => payload && updateCallback?.(payload), Boolean(updateCallback));
  const updateWidget = useCallback(
    (payload: unknown) => Observable.notify(topic, payload),
    [topic],
  );
  return { updateWidget };
}
