import type { Task } from 'redux-saga';
import { cancel, fork, select, takeEvery } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { getPageToLoad, type PagingStatus } from '@/store/createPagingReducerHandler';

import type { FilterChange, ListRequest } from './types';

export type ListAction = { type: string; payload: Partial<ListRequest> & FilterChange };

type ListLoads<Root, List> = {
  /** The list's fetch and its change of filters. */
  starts: readonly { type: string }[];
  /** The action that clears the list, which also cancels its load. */
  reset?: { type: string };
  /** The change of filters that all lists have in common: it overtakes the loads of each. */
  sharedFilters?: { type: string };
  /** Identifies a list among those that share their actions. */
  getName?: (action: ListAction) => string | undefined;
  getList: (state: Root, action: ListAction) => List;
  worker: (action: ListAction, list: List) => Generator;
};

/** Runs the newest load of a list. If the list has refused a page, the running load goes on. */
export function* takeListLoads<Root, List extends PagingStatus>(loads: ListLoads<Root, List>) {
  const running = new Map<string | undefined, Task>();

  const types = loads.starts.map(({ type }) => type);
  yield* takeEvery(types, function* (action: ListAction) {
    const list = yield* select((state: Root) => loads.getList(state, action));
    const { loadType = LoadType.Load } = action.payload;
    if (getPageToLoad(list, loadType) === undefined) return;
    // What is new can wait, and the list for the load that it has begun.
    if (loadType === LoadType.CatchUp && list.loadType !== LoadType.Idle) return;
    const name = loads.getName?.(action);
    const isForAll = action.type === loads.sharedFilters?.type;
    for (const [key, task] of running) {
      if (isForAll || key === name) yield* cancel(task);
    }
    running.set(name, yield* fork(loads.worker, action, list));
  });

  if (loads.reset) yield* takeEvery(loads.reset.type, () => running.get(undefined)?.cancel());
}
