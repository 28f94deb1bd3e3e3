import { createAction } from '@reduxjs/toolkit';

/** No slice reads it: like every failure, it brings the user a notice. */
export const fetchViewFail = createAction('FETCH_VIEW/fetch-fail', (error: unknown) => ({
  payload: undefined,
  error,
}));
