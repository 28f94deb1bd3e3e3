import { type Action, createAction, type PrepareAction } from '@reduxjs/toolkit';

const ENDING = '/update-filters-fail';

/** Makes the action for a list that could not load the facets of its filter sheet. */
export const createUpdateFiltersFail = <Prepare extends PrepareAction<unknown>>(
  prefix: string,
  prepare: Prepare,
) => createAction(`${prefix}${ENDING}`, prepare);

/** For lists whose rows stay as they are. The user sees a notice. */
export const facetsFail = createUpdateFiltersFail('facets', (error: unknown) => ({
  payload: error,
}));

/** Whether it is such an action, of any list. */
export const isUpdateFiltersFail = ({ type }: Action) => type.endsWith(ENDING);
