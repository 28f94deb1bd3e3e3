import { createAction } from '@reduxjs/toolkit';

/**
 * The first screen has been drawn. Dispatched again when a change of environment mounts the app
 * anew.
 */
export const appReady = createAction('APP_READY');
