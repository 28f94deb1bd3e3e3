import { createAction } from '@reduxjs/toolkit';

/**
 * Puts every slice back to its initial state; the debug menu does so before it switches the
 * environment.
 */
export const debugCleanStore = createAction('debug/clean-store');
