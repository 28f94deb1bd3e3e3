import { all, call, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { createLoadTurns } from '@/store/createLoadTurns';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import { alertFeedApi } from './service';
import * as feed from './slice';

const beginLoad = createLoadTurns();

export function* fetchAlertFeedWorker({ payload }: ReturnType<typeof feed.fetchAlertFeed>) {
  const { dataType, loadType } = payload;
  const page = getPageToLoad(yield* select(feed.getFeedList(dataType)), loadType);
  if (page === undefined) return;
  const isNewest = beginLoad(dataType);
  try {
    const response = yield* call(alertFeedApi.getAlertFeed, { page, filterDataType: dataType });
    if (!isNewest()) return;
    yield* put(feed.fetchAlertFeedSuccess({ response, dataType }));

    // A page that shows nothing cannot be scrolled to its end.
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
    // They are marked with the next page that is read.
  }
}

/** Who has seen a page with something new has seen the feed. */
export function* markBatchItemsAsReadWorker({
  payload: { response },
}: ReturnType<typeof feed.fetchAlertFeedSuccess>) {
  if (response.results.every(({ read }) => read)) return;
  try {
    yield* call(alertFeedApi.batchMarkAsRead);
    yield* put(feed.fetchAlertFeedUnreadCountSuccess(0));
  } catch {
    // The count stands until the next page is read.
  }
}

export function* fetchAlertFeedUnreadCountWorker() {
  try {
    yield* put(feed.fetchAlertFeedUnreadCountSuccess(yield* call(alertFeedApi.getUnreadCount)));
  } catch {
    // The count of before stands until the next one.
  }
}

export function* alertFeedSaga() {
  yield* takeEvery(feed.fetchAlertFeed, fetchAlertFeedWorker);
  yield* takeEvery(feed.markItemAsRead, markItemAsReadWorker);
  yield* takeEvery(feed.fetchAlertFeedSuccess, markBatchItemsAsReadWorker);
  yield* takeLatest(
    [feed.fetchAlertFeedUnreadCount, feed.markItemAsReadSuccess],
    fetchAlertFeedUnreadCountWorker,
  );
}
