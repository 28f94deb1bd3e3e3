import { all, call, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { catchUpList } from '@/store/catchUpList';
import { createLoadTurns } from '@/store/createLoadTurns';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import { alertFeedApi } from './service';
import * as feed from './slice';
import type { AlertFeedDataType, AlertFeedItem } from './types';

const beginLoad = createLoadTurns();

const catchUp = (dataType: AlertFeedDataType, loadedAt: number) =>
  catchUpList({
    name: `alertFeed ${dataType}`,
    getList: feed.getFeedList(dataType),
    getId: feed.getFeedItemId,
    *readSearch() {},
    async ask(_search, pageNo) {
      const request = { page: pageNo, filterDataType: dataType };
      const { results, metadata } = await alertFeedApi.getAlertFeed(request);
      return { items: results, nextPage: pageNo >= metadata.totalPages ? -1 : pageNo + 1 };
    },
    onRead: (missed) => feed.addMissedAlerts({ dataType, missed, loadedAt }),
  });

export function* fetchAlertFeedWorker({ payload }: ReturnType<typeof feed.fetchAlertFeed>) {
  const { dataType, loadType } = payload;
  const loadedAt = yield* select(feed.getArrivals);
  if (loadType === LoadType.CatchUp) {
    yield* catchUp(dataType, loadedAt);
    return;
  }
  const page = getPageToLoad(yield* select(feed.getFeedList(dataType)), loadType);
  if (page === undefined) return;
  const isNewest = beginLoad(dataType);
  try {
    const response = yield* call(alertFeedApi.getAlertFeed, { page, filterDataType: dataType });
    if (!isNewest()) return;
    yield* put(feed.fetchAlertFeedSuccess({ response, dataType, loadedAt }));

    // The user cannot scroll to the end of a page that shows nothing.
    const isShown = response.results.some(({ sources }) => sources.length > 0);
    if (!isShown && page < response.metadata.totalPages) {
      yield* put(feed.fetchAlertFeed({ dataType, loadType: LoadType.PageLoad }));
    }
  } catch (error) {
    if (isNewest()) yield* put(feed.fetchAlertFeedFail({ error, dataType }));
  }
}

export function* markItemAsReadWorker({ payload }: ReturnType<typeof feed.markItemAsRead>) {
  if (payload.ids.length === 0) return;
  try {
    yield* all(payload.ids.map((id) => call(alertFeedApi.markAsRead, { id })));
    yield* put(feed.markItemAsReadSuccess(payload));
  } catch {
    // They will be marked with the next page that is read.
  }
}

/** Someone who has seen a page with new entries has seen the whole feed. */
export function* markBatchItemsAsReadWorker(items: readonly AlertFeedItem[]) {
  if (items.every(({ read }) => read)) return;
  try {
    yield* call(alertFeedApi.batchMarkAsRead);
    yield* put(feed.fetchAlertFeedUnreadCountSuccess(0));
  } catch {
    // The old count stays until the next page is read.
  }
}

export function* fetchAlertFeedUnreadCountWorker() {
  try {
    yield* put(feed.fetchAlertFeedUnreadCountSuccess(yield* call(alertFeedApi.getUnreadCount)));
  } catch {
    // The old count stays until the next one arrives.
  }
}

export function* alertFeedSaga() {
  yield* takeEvery(feed.fetchAlertFeed, fetchAlertFeedWorker);
  yield* takeEvery(feed.markItemAsRead, markItemAsReadWorker);
  yield* takeEvery(feed.fetchAlertFeedSuccess, ({ payload }) =>
    markBatchItemsAsReadWorker(payload.response.results),
  );
  yield* takeEvery(feed.addMissedAlerts, ({ payload }) =>
    markBatchItemsAsReadWorker(payload.missed.items),
  );
  yield* takeLatest(
    [feed.fetchAlertFeedUnreadCount, feed.hearOfAlert, feed.markItemAsReadSuccess],
    fetchAlertFeedUnreadCountWorker,
  );
}
