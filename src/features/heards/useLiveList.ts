import { useState, useSyncExternalStore } from 'react';

import { createLiveList, type FlowState } from './createLiveList';

/** A live list that lasts as long as its caller, and how it stands. */
export function useLiveList<Item>(getId: (item: Item) => string, initialFlowState: FlowState) {
  const [list] = useState(() => createLiveList(getId, initialFlowState));
  const heardsState = useSyncExternalStore(list.subscribe, list.getState);
  return { list, heardsState };
}
