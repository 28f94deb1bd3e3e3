import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { createAction, type Middleware } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { preparePushes, setPushUser } from '@/platform/push/pushService';
import { login } from '@/store/user/slice';

const restored = createAction<{ user?: { email?: string | null } } | undefined>(REHYDRATE);

/** Without the push service the app still works; the next start tries again. */
const quietly = (task: Promise<void>) => void task.catch(() => {});

/** The push service identifies users by a digest of their addresses. */
const toPushUser = (email: string | null | undefined) =>
  email ? bytesToHex(md5(utf8ToBytes(email.toLowerCase()))) : null;

/** Keeps the push service informed of who uses the app on this device. */
export const pushNotificationMiddleware: Middleware = () => {
  quietly(preparePushes());

  return (next) => (action) => {
    if (restored.match(action) || login.match(action)) {
      quietly(setPushUser(toPushUser(action.payload?.user?.email)));
    }
    return next(action);
  };
};
