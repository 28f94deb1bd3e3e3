import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { createLiveList, type FlowState } from './createLiveList';

/** A live list that lasts as long as its caller, and how it stands. */
export function useLiveList<Item>(getId: (item: Item) => string, initialFlowState: FlowState) {
  const [list] = useState(() => createLiveList(getId, initialFlowState));
  const heardsState = useSyncExternalStore(list.subscribe, list.getState);
  return { list, heardsState };
}

/** A list hears nothing while it is out of sight: it loads whenever it shows, and for each search. */
export function useLoadWhenShown(search: unknown, isShown: boolean, load: () => void) {
  const key = JSON.stringify(search);
  const start = useEffectEvent(load);
  useEffect(() => {
    if (isShown) start();
  }, [key, isShown]);
}
