import { put, select, takeEvery } from 'typed-redux-saga';

import { BOOKMARKS_TABS } from '@/hub/names';
import { trackBookmark, trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { tellAdded, tellRemoved } from '../notices';
import { getIdKey } from '../records/itemChanges';
import { keepRecords } from '../records/keepRecords';
import { reportRefusals } from '../records/reportRefusals';
import {
  getChartItemsByType,
  isSavedCharts,
  renameSavedChart,
  savedCharts,
  setOrderSavedCharts,
  toggleBookmarkCharts,
} from './slice';

const { change, saved } = savedCharts.actions;

function* toggleChart({ payload }: ReturnType<typeof toggleBookmarkCharts>) {
  const { id, name, chartType: folder } = payload.charts;
  const held = yield* select(isSavedCharts(id));
  if (!held) {
    yield* put(change({ kind: 'add', folder, item: { id, name }, about: { name } }));
  } else if ((yield* select(getChartItemsByType(folder))).includes(held)) {
    yield* put(change({ kind: 'remove', folder, key: getIdKey(held), about: { name } }));
  }
}

function* finishChange({ payload }: ReturnType<typeof saved>) {
  if (payload.kind === 'add') {
    yield* tellAdded('bookmarks.charts.addToBookmark', BOOKMARKS_TABS.CHARTS);
    void trackBookmark(BOOKMARKS_TABS.CHARTS, 'Advanced Charting', payload.about.name);
  } else if (payload.kind === 'remove') {
    tellRemoved('bookmarks.charts.removeBookmark');
    void trackDeleteBookmark(BOOKMARKS_TABS.CHARTS);
  }
}

export function* savedChartsSaga() {
  yield* keepRecords(savedCharts);
  yield* reportRefusals(savedCharts);
  yield* takeEvery(toggleBookmarkCharts, toggleChart);
  yield* takeEvery(setOrderSavedCharts, function* ({ payload: { orderedList, chartType } }) {
    yield* put(change({ kind: 'sort', folder: chartType, keys: orderedList.map(getIdKey) }));
  });
  yield* takeEvery(renameSavedChart, function* ({ payload: { id, name, chartType } }) {
    yield* put(change({ kind: 'rename', folder: chartType, names: { [getIdKey({ id })]: name } }));
  });
  yield* takeEvery(saved, finishChange);
}
