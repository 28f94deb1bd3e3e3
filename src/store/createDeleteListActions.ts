import { createAction } from '@reduxjs/toolkit';

type DeleteRequest = {
  key: string;
  /** Runs once the service has accepted the deletion. */
  onDelete?: () => void;
};

/** The actions that delete a user's list. */
export function createDeleteListActions(prefix: string) {
  const type = `${prefix}/delete-${prefix}`;

  return {
    deleteList: createAction<DeleteRequest>(type),
    deleteListSuccess: createAction<string>(`${type}-success`),
    deleteListFail: createAction(`${type}-fail`, (error: unknown, key: string) => ({
      payload: { key, error },
      error,
    })),
  };
}
