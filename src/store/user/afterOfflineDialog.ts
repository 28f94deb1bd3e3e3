import { isAnyOf } from '@reduxjs/toolkit';

import { eventBus } from '@/hub/eventBus';

import { getSignInMark } from '../signInMark';
import { findConnection, leaveOfflineDialog, switchToOffline } from './slice';

/** The offline dialog has closed; only the first of these means that there is a connection. */
export const isDialogEnd = isAnyOf(findConnection, leaveOfflineDialog, switchToOffline);

/**
 * For a press that has found no connection, and so has led to the offline dialog. Once that has
 * closed, the function hears whether to do it again: the dialog has found a connection, for the same
 * user.
 */
export function afterOfflineDialog(next: (isConnected: boolean) => void) {
  const signIn = getSignInMark();
  const withdraw = eventBus.subscribeActionDispatch(({ action }) => {
    if (!isDialogEnd(action)) return;
    withdraw();
    next(findConnection.match(action) && !signIn.hasEnded);
  });
}
