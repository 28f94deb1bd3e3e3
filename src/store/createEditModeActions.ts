import { createAction } from '@reduxjs/toolkit';

/** The actions that rename a user's list; `List` is the record of a list. */
export function createEditModeActions<List>(prefix: string) {
  return {
    setEditModeName: createAction<{ id: string; value: string }>(`${prefix}/edit-mode-set-name`),
    startEditMode: createAction<string>(`${prefix}/start-edit-mode`),
    cancelEditMode: createAction<string>(`${prefix}/cancel-edit-mode`),
    endEditMode: createAction<string>(`${prefix}/end-edit-mode`),
    endEditModeSuccess: createAction<string>(`${prefix}/end-edit-mode-success`),
    endEditModeFail: createAction(
      `${prefix}/end-edit-mode-fail`,
      ({ id, oldValue, error }: { id: string; oldValue: List; error: unknown }) => ({
        payload: { id, oldValue },
        error,
      }),
    ),
  };
}
