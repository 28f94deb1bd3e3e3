import { put, select, takeEvery } from 'typed-redux-saga';

import { BOOKMARKS_TABS } from '@/hub/names';
import { trackBookmark, trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { tellAdded, tellRemoved } from '../notices';
import { keepRecords } from '../records/keepRecords';
import { reportRefusals } from '../records/reportRefusals';
import {
  addToBookmarkGeoMap,
  findMap,
  getMapKey,
  getSavedGeoMapItems,
  type NewMap,
  removeBookmarkGeoMap,
  savedMaps,
  setActiveGeoMapName,
  setOrderSavedGeoMaps,
} from './slice';

const { change, saved } = savedMaps.actions;

function* addMap({ payload: { geoMap } }: ReturnType<typeof addToBookmarkGeoMap>) {
  const item: NewMap = {
    url: '#tavrin/maps',
    // In the form in which the service will return it, so that the view is recognised.
    criterias: JSON.parse(JSON.stringify(geoMap.criterias)) as NewMap['criterias'],
    bookmarkTimestamp: new Date().toISOString(),
  };
  yield* put(change({ kind: 'add', item, about: { searchText: geoMap.searchText } }));
}

function* removeMap({ payload }: ReturnType<typeof removeBookmarkGeoMap>) {
  const key = getMapKey(payload.geoMap);
  if ((yield* select(getSavedGeoMapItems)).map(getMapKey).includes(key)) {
    yield* put(change({ kind: 'remove', key, about: {} }));
  }
}

function* finishChange({ payload }: ReturnType<typeof saved>) {
  if (payload.kind === 'add') {
    yield* tellAdded('bookmarks.geoMap.addToBookmarkGeoMap', BOOKMARKS_TABS.MAPVIEW);
    const added = findMap(yield* select(getSavedGeoMapItems), payload.item);
    if (added) yield* put(setActiveGeoMapName(added.name));
    void trackBookmark(BOOKMARKS_TABS.MAPVIEW, 'Geo Maps', payload.about.searchText);
  } else if (payload.kind === 'remove') {
    tellRemoved('bookmarks.geoMap.removeBookmarkGeoMap');
    void trackDeleteBookmark(BOOKMARKS_TABS.MAPVIEW);
  }
}

export function* savedMapsSaga() {
  yield* keepRecords(savedMaps);
  yield* reportRefusals(savedMaps, { tellsOfOrder: false });
  yield* takeEvery(addToBookmarkGeoMap, addMap);
  yield* takeEvery(removeBookmarkGeoMap, removeMap);
  yield* takeEvery(setOrderSavedGeoMaps, function* ({ payload }) {
    yield* put(change({ kind: 'sort', keys: payload.map(getMapKey) }));
  });
  yield* takeEvery(saved, finishChange);
}
