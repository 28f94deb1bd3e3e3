import { createAction } from '@reduxjs/toolkit';

type Load = {
  /** Whether a failure shows no notice. */
  silent: boolean;
};

// Loads of features that the app starts in their name: after a sign-in, and when it comes back.
export const fetchWatchlists = createAction<Load>('watchlist/fetch');
export const fetchAlerts = createAction<Load>('alerts/fetch-alerts');
export const fetchAlertFeedUnreadCount = createAction('alertFeed/fetch-unread-count');
export const fetchFavoriteReportsUpdate = createAction<Load>(
  'favoriteReports/fetch-favorite-reports-update',
);
