import { createAction, createReducer } from '@reduxjs/toolkit';
import { dequal } from 'dequal';

import {
  anything,
  boolean,
  dictionary,
  either,
  list,
  orElse,
  record,
  required,
  text,
} from '@/utils/shape';

import { createRecordKind, type KindRoot } from '../records/createRecordKind';
import { createItemChanges } from '../records/itemChanges';

export type CriterionValue<Value = unknown> = { Value?: Value; checked?: boolean };

/**
 * One part of a saved view. The part with the names of the layers has a record in place of a list.
 */
export type MapBookmarkCriterion = {
  Key: string;
  Values: CriterionValue[] | Record<string, string>;
};

export type SavedMap = {
  /** "Maps" and a number. */
  name: string;
  url: string;
  criterias: MapBookmarkCriterion[];
  bookmarkTimestamp: string;
};

/** A view that is being saved. Its number depends on the views that are saved before it. */
export type NewMap = Omit<SavedMap, 'name'>;

export const criterionShape = record<MapBookmarkCriterion>({
  Key: required(text),
  Values: orElse(
    either(
      list(record<CriterionValue>({ Value: anything, checked: orElse(boolean, false) })),
      dictionary(text),
    ),
    [],
  ),
});

const savedMapShape = record<SavedMap>({
  name: required(text),
  url: orElse(text, ''),
  criterias: list(criterionShape),
  bookmarkTimestamp: orElse(text, ''),
});

type SeenMap = Pick<SavedMap, 'name' | 'bookmarkTimestamp'>;

/**
 * The number in a name is given again once its view is removed, so the time when a view was saved
 * tells it from another device's.
 */
export const getMapKey = ({ name, bookmarkTimestamp }: SeenMap) =>
  `${bookmarkTimestamp}\n${name.toLowerCase()}`;

/** A view that was saved without a connection may have got another number since. */
function findMapKey(stored: (string | undefined)[], key: string) {
  const [time] = key.split('\n');
  const twins = stored.filter((other) => other?.startsWith(`${time}\n`));
  const [only] = twins;
  return only && twins.length === 1 && time !== '' ? only : key;
}

export const findMap = (maps: SavedMap[], added: Partial<NewMap>) => {
  const view = savedMapShape.read({ ...added, name: '' });
  return maps.find((map) => dequal({ ...map, name: '' }, view));
};

function addMap(items: unknown[], added: Partial<NewMap>) {
  const maps = list(savedMapShape).read(items) ?? [];
  if (findMap(maps, added)) return items;
  const numbers = maps.map(({ name }) => Number(/\d+/.exec(name)?.[0] ?? 0));
  return [...items, { name: `Maps ${Math.max(0, ...numbers) + 1}`, ...added }];
}

export const savedMaps = createRecordKind({
  name: 'geoMaps',
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-geoMaps',
    editMode: 'bookmarks/geoMaps-edit-mode',
  },
  ...createItemChanges<SavedMap, { searchText?: string }>({
    type: 'geospatialMapBookmarks',
    configKey: { category: 'geospatialMapBookmarks', name: 'Maps' },
    folder: 'My Maps',
    item: savedMapShape,
    getKey: getMapKey,
    findKey: findMapKey,
    add: addMap,
  }),
});

export const { fetch: fetchBookmarkedGeoMaps } = savedMaps.actions;
/** Saves the view on the screen, given its criteria; the search text is for the usage event. */
export const addToBookmarkGeoMap = createAction(
  'bookmarks/add-geoMap',
  (geoMap: { criterias: readonly MapBookmarkCriterion[]; searchText?: string }) => ({
    payload: { geoMap },
  }),
);
export const removeBookmarkGeoMap = createAction('bookmarks/remove-geoMap', (geoMap: SeenMap) => ({
  payload: { geoMap },
}));
export const setOrderSavedGeoMaps = createAction<SavedMap[]>('bookmark/set-geoMaps-order');
export const setActiveGeoMapName = createAction(
  'bookmarks/active-geo-map-name',
  (activeGeoMapName: string) => ({ payload: { activeGeoMapName } }),
);

export const activeGeoMapNameReducer = createReducer<string | null>(null, (builder) => {
  builder.addCase(setActiveGeoMapName, (_name, { payload }) => payload.activeGeoMapName);
});

export const { getRecords: getSavedGeoMaps, getItems: getSavedGeoMapItems } = savedMaps.selectors;

/** The view that was last saved or opened. */
export const getActiveGeoMapName = ({ bookmarks }: KindRoot<'activeGeoMapName', string | null>) =>
  bookmarks.kinds.activeGeoMapName ?? undefined;
