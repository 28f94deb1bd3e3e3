import { useCallback } from 'react';

import { useTopic } from '@/hooks/useTopic';
import { Observable } from '@/hub/Observable';

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** Sent by the full view of a widget to the card of its container, whose id ends the name. */
    [topic: `updateWidget-${string}`]: unknown;
  }
}

type MultiWidgetInput = {
  containerId: string;
  /** Called with all payloads except empty ones. */
  updateCallback?: (payload: unknown) => void;
};

/** Connects a container's full view with its card, in both roles. Widgets send with `useWidget`. */
export function useMultiWidget({ containerId, updateCallback }: MultiWidgetInput) {
  const topic = `updateWidget-${containerId}` as const;
  useTopic(topic, (payload) => payload && updateCallback?.(payload), Boolean(updateCallback));
  const updateWidget = useCallback(
    (payload: unknown) => Observable.notify(topic, payload),
    [topic],
  );
  return { updateWidget };
}
