import { all, call, put, race, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { readOn } from '@/store/catchUp';
import { catchUpList } from '@/store/catchUpList';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import { alertFeedApi } from './service';
import * as feed from './slice';
import type { AlertFeedDataType, AlertFeedItem } from './types';

const beginLoad = createNewestCheck();

async function readPage(filterDataType: AlertFeedDataType, page: number) {
  const { results, metadata } = await alertFeedApi.getAlertFeed({ page, filterDataType });
  return { Items: results, Page: metadata.page, TotalPages: metadata.totalPages };
}

const catchUp = (dataType: AlertFeedDataType, loadedAt: number) =>
  catchUpList({
    name: `alertFeed ${dataType}`,
    getList: feed.getFeedList(dataType),
    getId: feed.getFeedItemId,
    *readSearch() {},
    ask: (_search, page) => readPage(dataType, page),
    onRead: (missed) => feed.addMissedAlerts({ dataType, missed, loadedAt }),
  });

export function* fetchAlertFeedWorker({ payload }: ReturnType<typeof feed.fetchAlertFeed>) {
  const { dataType, loadType } = payload;
  const loadedAt = yield* select(feed.getArrivals);
  if (loadType === LoadType.CatchUp) {
    yield* catchUp(dataType, loadedAt);
    return;
  }
  const list = yield* select(feed.getFeedList(dataType));
  if (getPageToLoad(list, loadType) === undefined) return;
  const isNewest = beginLoad(dataType);
  try {
    const page = yield* call(() =>
      readOn(list, loadType, feed.getFeedItemId, (next) => readPage(dataType, next)),
    );
    if (!isNewest()) return;
    yield* put(feed.fetchAlertFeedSuccess({ page, dataType, loadedAt }));

    // The user cannot scroll to the end of a page that shows nothing.
    const isShown = page.Items.some(({ sources }) => sources.length > 0);
    if (!isShown && page.Page < page.TotalPages) {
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

type SeenEntries = { dataType: AlertFeedDataType; items: readonly AlertFeedItem[] };

/**
 * Someone who has seen a page with new entries has seen the whole feed. What is announced, and yet not
 * new at the top of all entries, stands further down than anybody looks for it.
 */
export function* markBatchItemsAsReadWorker({ dataType, items }: SeenEntries) {
  const isAnnounced = dataType === 'ALL' && (yield* select(feed.getUnreadCount)) > 0;
  if (!isAnnounced && items.every(({ read }) => read)) return;
  try {
    yield* call(alertFeedApi.batchMarkAsRead);
    yield* put(feed.markAllAsReadSuccess());
  } catch {
    // The old count stays until the next page is read.
  }
}

function* pageWorker({
  payload: { page, dataType },
}: ReturnType<typeof feed.fetchAlertFeedSuccess>) {
  yield* markBatchItemsAsReadWorker({ dataType, items: page.Items });
  // Another device has read what is still announced here.
  const isAnnounced = (yield* select(feed.getUnreadCount)) > 0;
  if (isAnnounced) yield* put(feed.fetchAlertFeedUnreadCount());
}

export function* fetchAlertFeedUnreadCountWorker() {
  try {
    let count: number | undefined;
    // What is marked as read meanwhile may still be counted in the answer.
    while (count === undefined) {
      ({ count } = yield* race({
        count: call(alertFeedApi.getUnreadCount),
        isOutdated: take(feed.markAllAsReadSuccess),
      }));
    }
    yield* put(feed.fetchAlertFeedUnreadCountSuccess(count));
  } catch {
    // The old count stays until the next one arrives.
  }
}

export function* alertFeedSaga() {
  yield* takeEvery(feed.fetchAlertFeed, fetchAlertFeedWorker);
  yield* takeEvery(feed.markItemAsRead, markItemAsReadWorker);
  yield* takeEvery(feed.fetchAlertFeedSuccess, pageWorker);
  yield* takeEvery(feed.addMissedAlerts, ({ payload }) =>
    markBatchItemsAsReadWorker({ dataType: payload.dataType, items: payload.missed.items }),
  );
  yield* takeLatest(
    [feed.fetchAlertFeedUnreadCount, feed.hearOfAlert, feed.markItemAsReadSuccess],
    fetchAlertFeedUnreadCountWorker,
  );
}
