import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { createLiveList, type FlowState } from './createLiveList';

/** A live list for the life of the component, and its current state. */
export function useLiveList<Item>(getId: (item: Item) => string, initialFlowState: FlowState) {
  const [list] = useState(() => createLiveList(getId, initialFlowState));
  const heardsState = useSyncExternalStore(list.subscribe, list.getState);
  return { list, heardsState };
}

/**
 * Loads a list whenever it becomes visible, because it gets no live items while hidden, and for
 * each new search.
 */
export function useLoadWhenShown(search: unknown, isShown: boolean, load: () => void) {
  const key = JSON.stringify(search);
  const start = useEffectEvent(load);
  useEffect(() => {
    if (isShown) start();
  }, [key, isShown]);
}
