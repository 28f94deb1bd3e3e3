import { createAction } from '@reduxjs/toolkit';

type Load = {
  /** Whether a failure shows no notice. */
  silent: boolean;
};

// Loads of features that the app starts in their name: after a sign-in, and when it comes back.
export const fetchFavoriteReportsUpdate = createAction<Load>(
  'favoriteReports/fetch-favorite-reports-update',
);
