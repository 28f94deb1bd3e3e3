import { createAction } from '@reduxjs/toolkit';

/** No slice listens to it; like every "-fail" action, it shows the user a notice. */
export const fetchViewFail = createAction('FETCH_VIEW/fetch-fail', (error: unknown) => ({
  payload: undefined,
  error,
}));
