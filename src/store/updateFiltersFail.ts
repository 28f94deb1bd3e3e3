import { type Action, createAction, type PrepareAction } from '@reduxjs/toolkit';

const ENDING = '/update-filters-fail';

/** Makes the action that tells that a list could not load the facets which its filter sheet offers. */
export const createUpdateFiltersFail = <Prepare extends PrepareAction<unknown>>(
  prefix: string,
  prepare: Prepare,
) => createAction(`${prefix}${ENDING}`, prepare);

/** Whether an action tells so, of whatever list. */
export const isUpdateFiltersFail = ({ type }: Action) => type.endsWith(ENDING);
