import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

import { createLiveList, type FlowState } from './createLiveList';

/** A live list for the life of the component, and its current state. */
export function useLiveList<Item>(getId: (item: Item) => string, initialFlowState: FlowState) {
  const [list] = useState(() => createLiveList(getId, initialFlowState));
  const heardsState = useSyncExternalStore(list.subscribe, list.getState);
  return { list, heardsState };
}

/**
 * Loads a list for each new search. It gets no live items while it is hidden, so it catches up when
 * it is shown again.
 */
export function useLoadWhenShown(
  search: unknown,
  isShown: boolean,
  { fetchHeards, catchUp }: { fetchHeards: () => void; catchUp: () => void },
) {
  const key = JSON.stringify(search);
  const loadedKey = useRef<string>(undefined);
  const start = useEffectEvent(() => {
    if (loadedKey.current === key) catchUp();
    else fetchHeards();
    loadedKey.current = key;
  });
  useEffect(() => {
    if (isShown) start();
  }, [key, isShown]);
}
