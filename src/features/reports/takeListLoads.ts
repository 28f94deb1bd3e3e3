import type { UnknownAction } from '@reduxjs/toolkit';
import { dequal } from 'dequal';
import type { Task } from 'redux-saga';
import { cancel, fork, put, select, takeEvery } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { untilLoaded } from '@/store/catchUpList';
import { getPageToLoad, type PagingState } from '@/store/createPagingReducerHandler';

import type { FilterChange, ListRequest } from './types';

export type ListAction = { type: string; payload: Partial<ListRequest> & FilterChange };

type ListLoads<Root, List> = {
  /** The list's fetch and its change of filters. */
  starts: readonly { type: string }[];
  /** The action that clears the list or gives it other filters, which also cancels its load. */
  reset?: { type: string };
  /** The change of filters that all lists have in common: it overtakes the loads of each. */
  sharedFilters?: { type: string };
  /** Identifies a list among those that share their actions. */
  getName?: (action: ListAction) => string | undefined;
  getList: (state: Root, action: ListAction) => List;
  /** What a first load depends on, besides its action and the filters of its list. */
  getContext?: (state: Root) => unknown;
  /** Throws what has gone wrong. */
  worker: (action: ListAction, list: List) => Generator;
  fail: (error: unknown, action: ListAction) => UnknownAction;
};

/**
 * Runs the newest load of a list. If the list has refused a page, the running load goes on. So does a
 * first load for whoever has closed the list meanwhile and opens it again. What is new is read beside
 * the pages, since the reader may go on to the next one meanwhile. Whoever has come back to a load that
 * fails gets one of his own, and hears no word about the first.
 */
export function* takeListLoads<Root, List extends PagingState<unknown>>(
  loads: ListLoads<Root, List>,
) {
  const running = new Map<string | undefined, Task>();
  /** What they load. */
  const searches = new Map<string | undefined, unknown>();
  const renewals = new Map<string | undefined, Task>();

  const types = loads.starts.map(({ type }) => type);
  yield* takeEvery(types, function* (action: ListAction) {
    const getList = (state: Root) => loads.getList(state, action);
    const getContext = (state: Root) => loads.getContext?.(state);
    const withLoadType = (type: LoadType) => ({
      ...action,
      payload: { ...action.payload, loadType: type },
    });
    const { loadType = LoadType.Load } = action.payload;
    if (getPageToLoad(yield* select(getList), loadType) === undefined) return;
    const name = loads.getName?.(action);
    const context = yield* select(getContext);
    const search = [action, context];
    const isUnderWay = running.get(name)?.isRunning() && dequal(searches.get(name), search);
    if (isUnderWay && action.payload.loadType === LoadType.Load) {
      yield* put(withLoadType(LoadType.CatchUp));
      return;
    }
    const isForAll = action.type === loads.sharedFilters?.type;
    const isRenewal = loadType === LoadType.CatchUp;
    const overtaken = [
      ...(isRenewal ? [] : running),
      ...(loadType === LoadType.PageLoad ? [] : renewals),
    ];
    for (const [key, task] of overtaken) {
      if (isForAll || key === name) yield* cancel(task);
    }

    function* load(): Generator {
      if (isRenewal) yield* untilLoaded(getList);
      // The rows of another kind of search do not belong to the list. The next return asks again.
      if (context !== (yield* select(getContext))) return;
      const list = yield* select(getList);
      const hasFailed = Boolean(list.error) && list.data.length === 0;
      if (isRenewal && hasFailed) {
        yield* put(withLoadType(LoadType.Load));
        return;
      }
      try {
        yield* loads.worker(action, list);
      } catch (error) {
        // Nobody has asked for it, and the next return does so again.
        if (isRenewal) return;
        // Whoever has come back waits there for these rows, though not for a further page.
        const reader = loadType === LoadType.PageLoad ? undefined : renewals.get(name);
        if (reader?.isRunning() && context === (yield* select(getContext))) {
          yield* cancel(reader);
          yield* load();
        } else yield* put(loads.fail(error, action));
      }
    }
    (isRenewal ? renewals : running).set(name, yield* fork(load));
    if (!isRenewal) searches.set(name, search);
  });

  if (loads.reset) {
    yield* takeEvery(loads.reset.type, function* (action: ListAction) {
      const { loadType } = yield* select((state: Root) => loads.getList(state, action));
      // The list has these filters already.
      if (loadType !== LoadType.Idle) return;
      const name = loads.getName?.(action);
      for (const tasks of [running, renewals]) tasks.get(name)?.cancel();
    });
  }
}
