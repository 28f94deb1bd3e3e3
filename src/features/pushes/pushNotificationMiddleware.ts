import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { createAction, isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { preparePushes, setPushUser } from '@/platform/push/pushService';
import { userData, type UserRoot } from '@/store/user/selectors';
import { login, logoutStart } from '@/store/user/slice';
import type { UserRecord } from '@/store/user/types';

const changesUser = isAnyOf(createAction(REHYDRATE), login, logoutStart);

/**
 * The push service identifies users by a digest of their addresses. Pushes go on after a session
 * that has timed out, but not after a sign-out that the user has chosen.
 */
const toPushUser = ({ email, hasSignedOut }: UserRecord) =>
  email && !hasSignedOut ? bytesToHex(md5(utf8ToBytes(email.toLowerCase()))) : null;

/** Keeps the push service informed of who uses the app on this device. */
export const pushNotificationMiddleware: Middleware<object, UserRoot> = ({ getState }) => {
  // Without the push service the app still works; the next start tries again.
  preparePushes().catch(() => {});
  // One call after the other, because the service keeps the user whom it hears of last.
  let calls = Promise.resolve();

  return (next) => (action) => {
    const result = next(action);
    if (changesUser(action)) {
      const user = toPushUser(userData(getState()));
      calls = calls.then(() => setPushUser(user)).catch(() => {});
    }
    return result;
  };
};
