import { useEffect, useEffectEvent } from 'react';

import { Observable } from '@/hub/Observable';
import type { Topic, TopicPayloads } from '@/hub/topics';

/** Listens to a topic for as long as the component is there and `isOn` holds. */
export function useTopic<Name extends Topic>(
  name: Name,
  listener: (payload: TopicPayloads[Name]) => void,
  isOn = true,
) {
  const hear = useEffectEvent(listener);

  useEffect(() => {
    if (!isOn) return undefined;
    const callback = (payload: TopicPayloads[Name]) => hear(payload);
    Observable.subscribe(name, callback);
    return () => Observable.unsubscribe(name, callback);
  }, [name, isOn]);
}
