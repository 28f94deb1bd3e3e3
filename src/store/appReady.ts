import { createAction } from '@reduxjs/toolkit';

/** The first screen is drawn. Comes again each time a change of environment mounts the app anew. */
export const appReady = createAction('APP_READY');
