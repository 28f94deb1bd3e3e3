import { createAction, createReducer } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';
import { createSelector } from 'reselect';

import { type ChangeQueue, changeQueue } from '@/store/changeQueue';
import { list, type Shape } from '@/utils/shape';

import { type Folder, type ItemRecord, itemRecordShape, toShownRecord } from './itemRecords';

type KindState = ChangeQueue<unknown> & {
  /** The last known records of the service. */
  records: ItemRecord[];
  isLoading: boolean;
  /** The last load that was answered or failed has brought the records, so that none means none. */
  isRead: boolean;
  /** The last load has failed. */
  hasFailed: boolean;
  /** The rows of the kind's tab can be moved and deleted. */
  isEditing: boolean;
  /** The folder on the kind's tab; the first one if this has no items. */
  folder: string;
};

/** The part of the state that a kind uses. */
export type KindRoot<Name extends string, State = KindState> = {
  bookmarks: { kinds: Record<Name, State> };
};

type KindRules<Name extends string, Item, Change> = {
  /** Its name in the state. */
  name: Name;
  /** The type of its records at the service. */
  type: string;
  actionTypes: { fetch: string; editMode: string };
  item: Shape<Item>;
  /**
   * The records after a change. If the change has no effect, as when it is applied twice, the same
   * object is returned.
   */
  apply: (records: ItemRecord[], change: Change) => ItemRecord[];
  /** The folder into which a change puts an item; the kind's tab opens with it. */
  getFilledFolder?: (change: Change) => string | undefined;
};

const initialState: KindState = {
  ...changeQueue.getDefaults(),
  records: [],
  isLoading: false,
  isRead: false,
  hasFailed: false,
  isEditing: false,
  folder: '',
};

/**
 * The state of one kind of saved items: its records, and the changes that the service has not
 * accepted yet.
 */
export function createRecordKind<Name extends string, Item, Change>({
  name,
  type,
  actionTypes,
  item,
  apply,
  getFilledFolder,
}: KindRules<Name, Item, Change>) {
  const prefix = `bookmarks/${name}`;
  const actions = {
    /** A failure shows a notice only on the screens of the saved items. */
    fetch: createAction(actionTypes.fetch, ({ silent = true }: { silent?: boolean } = {}) => ({
      payload: { silent },
    })),
    fetchSuccess: createAction<ItemRecord[]>(`${actionTypes.fetch}-success`),
    fetchFail: createAction<unknown>(`${actionTypes.fetch}-failure`),
    setEditMode: createAction<boolean>(actionTypes.editMode),
    openFolder: createAction<string>(`${prefix}/open-folder`),
    /** Is shown at once, and saved after earlier changes. */
    change: createAction(`${prefix}/change`, (change: Change) => ({ payload: change })),
    written: createAction<ItemRecord[]>(`${prefix}/written`),
    /** The first change waits for a connection. */
    postponed: createAction(`${prefix}/postponed`),
    /** The service has accepted the changes up to this one, or it has refused them. */
    settle: createAction<number>(`${prefix}/settle`),
    undo: createAction<number>(`${prefix}/undo`),
    saved: createAction(`${prefix}/saved`, (change: Change) => ({ payload: change })),
    refused: createAction(`${prefix}/refused`, (change: Change, error: unknown) => ({
      payload: { change, error },
    })),
  };

  const reducer = createReducer(initialState, (builder) => {
    builder
      .addCase(actions.fetch, (state) => {
        state.isLoading = true;
        state.hasFailed = false;
      })
      .addCase(actions.fetchSuccess, (state, { payload }) => {
        state.isLoading = false;
        state.isRead = true;
        // A change reads them, too.
        state.hasFailed = false;
        state.records = payload;
      })
      .addCase(actions.fetchFail, (state) => {
        state.isLoading = false;
        state.isRead = false;
        state.hasFailed = true;
      })
      .addCase(actions.setEditMode, (state, { payload }) => {
        state.isEditing = payload;
      })
      .addCase(actions.openFolder, (state, { payload }) => {
        state.folder = payload;
      })
      .addCase(actions.change, (state, { payload }) => {
        changeQueue.add(state, payload);
        state.folder = getFilledFolder?.(payload) ?? state.folder;
      })
      .addCase(actions.written, (state, { payload }) => {
        state.records = payload;
      })
      .addCase(actions.postponed, changeQueue.holdBack)
      .addCase(actions.settle, (state, { payload }) => changeQueue.dropUpTo(state, payload))
      .addCase(actions.undo, (state, { payload }) => changeQueue.refuseUpTo(state, payload))
      .addCase(REHYDRATE, (state) => {
        state.records = list(itemRecordShape).read(state.records) ?? [];
        state.isLoading = false;
        state.isRead = false;
        state.hasFailed = false;
        state.isEditing = false;
      });
  });

  type Root = KindRoot<Name>;
  const getState = ({ bookmarks }: Root) =>
    // Only `actions.change` adds a change to the queue.
    bookmarks.kinds[name] as Omit<KindState, 'changes'> & ChangeQueue<Change>;
  const getStoredRecords = (state: Root) => getState(state).records;
  const getChanges = (state: Root) => getState(state).changes;

  /** The records with all changes of the user. */
  const getRecords = createSelector([getStoredRecords, getChanges], (records, changes) =>
    changes
      .reduce((shown, { change }) => apply(shown, change), records)
      .map((record) => toShownRecord(record, item)),
  );

  const noFolders: Folder<Item>[] = [];
  const noItems: Item[] = [];
  const getFolders = (state: Root) => getRecords(state)[0]?.payload.bookmarks ?? noFolders;

  const selectors = {
    getState,
    getStoredRecords,
    getChanges,
    getRecords,
    getFolderNames: createSelector([getFolders], (folders) => [
      ...new Set(folders.map(({ category }) => category.name)),
    ]),
    /** Those of the first folder unless one is named. */
    getItems: (state: Root, folder?: string) =>
      getFolders(state).find(({ category }) => folder === undefined || category.name === folder)
        ?.category.items ?? noItems,
    isLoading: (state: Root) => getState(state).isLoading,
    isRead: (state: Root) => getState(state).isRead,
    hasFailed: (state: Root) => getState(state).hasFailed,
    isEditing: (state: Root) => getState(state).isEditing,
    getOpenFolder: (state: Root) => getState(state).folder,
  };

  return { type, apply, reducer, actions, selectors };
}

export type RecordKind<Name extends string, Item, Change> = ReturnType<
  typeof createRecordKind<Name, Item, Change>
>;
