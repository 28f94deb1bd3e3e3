import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';

import { LoadType } from '@/constants/contentEnums';
import { useCardLoads } from '@/features/workspace/filters/useSearchList';

import type { ListKeeper } from './createListKeeper';
import { createLiveList, type FlowState } from './createLiveList';

/**
 * A live list for the life of the component, and its current state. A `keeper` hands on a list that
 * still loads.
 */
export function useLiveList<Item>(
  getId: (item: Item) => string,
  initialFlowState: FlowState,
  keeper?: ListKeeper<Item>,
) {
  const [list] = useState(() => keeper?.getList() ?? createLiveList(getId, initialFlowState));
  const heardsState = useSyncExternalStore(list.subscribe, list.getState);

  useEffect(() => {
    keeper?.setList(undefined);
    return () => {
      if (list.getState().loadType === LoadType.Load) keeper?.setList(list);
    };
  }, [keeper, list]);
  return { list, heardsState };
}

type Loads = { fetchHeards: () => void; catchUp: () => void };

/**
 * Loads a list for each new search. It gets no live items while it is hidden, so it catches up when
 * it is shown again.
 */
export function useLoadWhenShown(
  search: unknown,
  isShown: boolean,
  { fetchHeards, catchUp }: Loads,
) {
  const key = JSON.stringify(search);
  const loadedKey = useRef<string>(undefined);
  const start = useEffectEvent(() => {
    // A list that was handed on may have the search already.
    if ([key, undefined].includes(loadedKey.current)) catchUp();
    else fetchHeards();
    loadedKey.current = key;
  });
  useEffect(() => {
    if (isShown) start();
  }, [key, isShown]);
}

/** The same for a card, which is not live. */
export const useLoadOnCard = (
  search: unknown,
  isDue: boolean,
  { fetchHeards, catchUp }: Loads,
  hasList: boolean,
) =>
  useCardLoads(
    search,
    isDue,
    (loadType) => (loadType === LoadType.CatchUp ? catchUp() : fetchHeards()),
    hasList,
  );
