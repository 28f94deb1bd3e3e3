import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

export type AlertFeedState = {
  /** Notifications that the user has not read, as the service last counted them. */
  unreadCount: number;
};
export type AlertFeedRoot = { alertFeed: AlertFeedState };

const initialState: AlertFeedState = { unreadCount: 0 };

const alertFeedSlice = createSlice({
  name: 'alertFeed',
  initialState,
  reducers: {
    'fetch-unread-count'() {},
    'fetch-unread-count-success'(state, { payload }: PayloadAction<number>) {
      state.unreadCount = payload;
    },
  },
});

export const alertFeedReducer = alertFeedSlice.reducer;
export const {
  'fetch-unread-count': fetchAlertFeedUnreadCount,
  'fetch-unread-count-success': fetchAlertFeedUnreadCountSuccess,
} = alertFeedSlice.actions;

export const getUnreadCount = ({ alertFeed }: AlertFeedRoot) => alertFeed.unreadCount;
