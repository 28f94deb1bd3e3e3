import { put, select, takeEvery } from 'typed-redux-saga';

import { BOOKMARKS_TABS } from '@/hub/names';
import { trackBookmark, trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { tellAdded, tellRemoved } from '../notices';
import { keepRecords } from '../records/keepRecords';
import { reportRefusals } from '../records/reportRefusals';
import {
  getDashboardKey,
  isSavedDashboards,
  savedDashboards,
  setOrderSavedDashboards,
  toggleBookmarkDashboards,
} from './slice';

const { change, saved } = savedDashboards.actions;

function* toggleDashboard({ payload }: ReturnType<typeof toggleBookmarkDashboards>) {
  const { url, name } = payload.dashboard;
  const about = { name };
  yield* put(
    (yield* select(isSavedDashboards(url)))
      ? change({ kind: 'remove', key: getDashboardKey({ url }), about })
      : change({ kind: 'add', item: { url, name }, about }),
  );
}

function* finishChange({ payload }: ReturnType<typeof saved>) {
  if (payload.kind === 'add') {
    yield* tellAdded('bookmarks.dashboard.addToBookmark', BOOKMARKS_TABS.DASHBOARDS);
    void trackBookmark(BOOKMARKS_TABS.DASHBOARDS, payload.about.name, payload.about.name);
  } else if (payload.kind === 'remove') {
    tellRemoved('bookmarks.dashboard.removeBookmark');
    void trackDeleteBookmark(BOOKMARKS_TABS.DASHBOARDS);
  }
}

export function* savedDashboardsSaga() {
  yield* keepRecords(savedDashboards);
  yield* reportRefusals(savedDashboards);
  yield* takeEvery(toggleBookmarkDashboards, toggleDashboard);
  yield* takeEvery(setOrderSavedDashboards, function* ({ payload }) {
    yield* put(change({ kind: 'sort', keys: payload.map(getDashboardKey) }));
  });
  yield* takeEvery(saved, finishChange);
}
