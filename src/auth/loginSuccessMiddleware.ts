import type { Middleware } from '@reduxjs/toolkit';

import { login } from '@/store/user/slice';

import { sessionStorage } from './sessionStorage';

/** Starts the session's timer before anything else handles the sign-in. */
export const loginSuccessMiddleware: Middleware = () => (next) => (action) => {
  if (login.match(action)) sessionStorage.saveLastActivityTimestamp();
  return next(action);
};
