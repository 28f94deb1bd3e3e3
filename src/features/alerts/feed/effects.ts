import { call, put, takeLatest } from 'typed-redux-saga';

import { alertFeedApi } from './service';
import { fetchAlertFeedUnreadCount, fetchAlertFeedUnreadCountSuccess } from './slice';

export function* fetchAlertFeedUnreadCountWorker() {
  try {
    yield* put(fetchAlertFeedUnreadCountSuccess(yield* call(alertFeedApi.getUnreadCount)));
  } catch {
    // The count of before stands until the next one.
  }
}

export function* alertFeedSaga() {
  yield* takeLatest(fetchAlertFeedUnreadCount, fetchAlertFeedUnreadCountWorker);
}
