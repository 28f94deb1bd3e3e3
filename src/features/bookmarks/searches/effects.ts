import { put, select, take, takeEvery } from 'typed-redux-saga';

import { BOOKMARKS_TABS } from '@/hub/names';
import { trackBookmark, trackDeleteBookmark } from '@/services/usage/bookmarkEvents';
import { getOwn } from '@/utils/getOwn';

import { showNotice, tellAdded } from '../notices';
import type { ItemRecord } from '../records/itemRecords';
import { keepRecords } from '../records/keepRecords';
import { getPage, type SearchChange, type SeenSearch } from './changes';
import { getCriteriaNameFromSearchTab, getUrlForSavedSearches } from './pages';
import { getSaveSearch } from './selectors';
import {
  deleteFavoriteSearch,
  renameSavedSearch,
  savedSearches,
  saveFavoriteSearch,
  type SeenSavedSearch,
} from './slice';

const { change, saved, refused, fetch, fetchSuccess, fetchFail } = savedSearches.actions;

const toSeen = ({ configKey, name, bookmarkTimestamp }: SeenSavedSearch): SeenSearch => ({
  page: configKey.name,
  name,
  bookmarkTimestamp,
});

/** The service shows a search only some time after it was written. */
const LAG = 2000;

function* saveSearch({ payload }: ReturnType<typeof saveFavoriteSearch>) {
  const { label, tab, searchText, criterias, replaced } = payload;
  const page = getCriteriaNameFromSearchTab(tab);
  const item = {
    criterias: [...criterias],
    name: label,
    url: getUrlForSavedSearches(page, searchText),
    bookmarkTimestamp: new Date().toISOString(),
  };
  yield* put(
    change({ kind: 'save', page, item, searchText, replaced: replaced && toSeen(replaced) }),
  );
}

function* renameSearches({ payload }: ReturnType<typeof renameSavedSearch>) {
  const renamed = (yield* select(getSaveSearch)).flatMap((search) => {
    const to = getOwn(payload, search.name);
    return to ? [{ ...toSeen(search), to }] : [];
  });
  yield* put(change({ kind: 'rename', renamed }));
}

/** The new search is written first, and then the replaced one is removed from the other page. */
function putOwnPageFirst(records: ItemRecord[], made: SearchChange) {
  const isOwn = (record: ItemRecord) => made.kind === 'save' && getPage(record) === made.page;
  return [...records.filter(isOwn), ...records.filter((record) => !isOwn(record))];
}

function* finishChange({ payload }: ReturnType<typeof saved>) {
  if (payload.kind === 'delete') {
    void trackDeleteBookmark(BOOKMARKS_TABS.SEARCHES);
    return;
  }
  yield* put(fetch());
  if (payload.kind !== 'save') return;
  yield* take([fetchSuccess.type, fetchFail.type]);
  yield* tellAdded('search.savedSearch.searchSaved', BOOKMARKS_TABS.SEARCHES, {
    bottom: undefined,
    keepsStack: true,
  });
  void trackBookmark(BOOKMARKS_TABS.SEARCHES, payload.page, payload.searchText);
}

function* reportRefusal({ payload: { change: made, error } }: ReturnType<typeof refused>) {
  showNotice('chartPage.saveFailed');
  if (made.kind !== 'delete') yield* put(fetchFail(error));
  if (made.kind !== 'rename') yield* put(fetch());
}

export function* savedSearchesSaga() {
  yield* keepRecords(savedSearches, { lag: LAG, orderWrites: putOwnPageFirst });
  yield* takeEvery(saveFavoriteSearch, saveSearch);
  yield* takeEvery(renameSavedSearch, renameSearches);
  yield* takeEvery(deleteFavoriteSearch, function* ({ payload }) {
    yield* put(change({ kind: 'delete', ...toSeen(payload) }));
  });
  yield* takeEvery(saved, finishChange);
  yield* takeEvery(refused, reportRefusal);
}
