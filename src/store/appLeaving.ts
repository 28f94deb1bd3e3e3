import { createAction } from '@reduxjs/toolkit';

/**
 * The app leaves the front, and its state is about to be written: the last moment for what was not
 * worth a write of its own.
 */
export const appLeaving = createAction('APP_LEAVING');
