import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import { failLoad, type PagingStatus, startLoad } from '@/store/createPagingReducerHandler';
import { addMissed, addPage, type ListPage, type MissedRows } from '@/store/listRows';
import { toggleAppState } from '@/store/settings/slice';
import type { RootWith } from '@/store/slices';
import { logout } from '@/store/user/slice';
import { write } from '@/store/write';

import type { AlertFeedDataType, AlertFeedItem } from './types';

/** Null until the first page has arrived. */
export type FeedList = PagingStatus & {
  data: AlertFeedItem[] | null;
  /** `arrivals` when the list was last loaded from its top. */
  loadedAt: number;
};

export type AlertFeedState = Record<AlertFeedDataType, FeedList> & {
  /** Notifications that the user has not read, as the service last counted them. */
  unreadCount: number;
  /** Grows each time the app learns that there are notifications which its lists may lack. */
  arrivals: number;
};

declare module '@/store/slices' {
  interface Slices {
    alertFeed: AlertFeedState;
  }
}

export type AlertFeedRoot = RootWith<'alertFeed'>;

const noList: FeedList = {
  data: null,
  nextPage: -1,
  loadType: LoadType.Idle,
  error: null,
  errorFrom: null,
  loadedAt: 0,
};

const lists = {
  ALL: noList,
  PRICING: noList,
  NEWS: noList,
  PUBLICATION: noList,
  'WRD-OUTAGES-YIELDS': noList,
};

const listNames = Object.keys(lists) as AlertFeedDataType[];

const initialState: AlertFeedState = { unreadCount: 0, arrivals: 0, ...lists };

type ListAction<Payload> = PayloadAction<Payload & { dataType: AlertFeedDataType }>;
/** `loadedAt` is the value of `arrivals` before the request. */
type Loaded<Answer> = Answer & { loadedAt: number };

export const getFeedItemId = ({ id }: AlertFeedItem) => id;

const alertFeedSlice = createSlice({
  name: 'alertFeed',
  initialState,
  reducers: {
    'fetch-alert-feed'(state, { payload }: ListAction<{ loadType: LoadType }>) {
      const list = state[payload.dataType];
      write(list, startLoad(list, payload.loadType));
    },
    'fetch-alert-feed-success'(
      state,
      { payload }: ListAction<Loaded<{ page: ListPage<AlertFeedItem> }>>,
    ) {
      const list = state[payload.dataType];
      if (list.loadType !== LoadType.PageLoad) list.loadedAt = payload.loadedAt;
      write(list, addPage(list, payload.page, getFeedItemId));
    },
    'fetch-alert-feed-fail'(state, { payload }: ListAction<{ error: unknown }>) {
      const list = state[payload.dataType];
      write(list, failLoad(list, payload.error));
    },
    'add-missed'(state, { payload }: ListAction<Loaded<{ missed: MissedRows<AlertFeedItem> }>>) {
      const list = state[payload.dataType];
      list.loadedAt = payload.loadedAt;
      write(list, addMissed(list, payload.missed, getFeedItemId));
    },

    'fetch-unread-count'() {},
    'fetch-unread-count-success'(state, { payload }: PayloadAction<number>) {
      state.unreadCount = payload;
      if (payload > 0) state.arrivals += 1;
    },
    /** A push has arrived, and with it an entry of the feed. */
    'hear-of-alert'(state) {
      state.arrivals += 1;
    },
    /** The service also marks what has come since the user's page was read: the lists may lack it. */
    'mark-all-success'(state) {
      state.unreadCount = 0;
      for (const name of listNames) state[name].loadedAt = -1;
    },
    'mark-as-read'(_state, _action: PayloadAction<{ ids: readonly string[] }>) {},
    'mark-as-read-success'(_state, _action: PayloadAction<{ ids: readonly string[] }>) {},
  },
  extraReducers: (builder) => {
    // While the app is away, the phone shows pushes without telling it.
    builder.addCase(toggleAppState, (state, { payload: { appState, prevAppState } }) => {
      if (appState === 'active' && appState !== prevAppState) state.arrivals += 1;
    });
    // The lists stay, but the loads are cancelled with the sign-in and will not report their end.
    builder.addCase(logout, (state) => {
      for (const name of listNames) state[name].loadType = LoadType.Idle;
    });
  },
});

export const alertFeedReducer = alertFeedSlice.reducer;
export const {
  'fetch-alert-feed': fetchAlertFeed,
  'fetch-alert-feed-success': fetchAlertFeedSuccess,
  'fetch-alert-feed-fail': fetchAlertFeedFail,
  'add-missed': addMissedAlerts,
  'hear-of-alert': hearOfAlert,
  'fetch-unread-count': fetchAlertFeedUnreadCount,
  'fetch-unread-count-success': fetchAlertFeedUnreadCountSuccess,
  'mark-all-success': markAllAsReadSuccess,
  'mark-as-read': markItemAsRead,
  'mark-as-read-success': markItemAsReadSuccess,
} = alertFeedSlice.actions;

export const getUnreadCount = ({ alertFeed }: AlertFeedRoot) => alertFeed.unreadCount;

export const getArrivals = ({ alertFeed }: AlertFeedRoot) => alertFeed.arrivals;

export const getFeedList =
  (dataType: AlertFeedDataType) =>
  ({ alertFeed }: AlertFeedRoot) =>
    alertFeed[dataType];
