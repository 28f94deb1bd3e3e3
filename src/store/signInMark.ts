import type { Middleware } from '@reduxjs/toolkit';
import { CanceledError } from 'axios';

import { AppConstants } from '@/constants/appConstants';

import { isLoggedIn, type UserRoot } from './user/selectors';
import { login } from './user/slice';

/**
 * Stands for one sign-in, or for the time between two. Slow work takes the current mark when it
 * starts; results that arrive after the mark has ended are dropped, because another user may be
 * signed in by then.
 */
class SignInMark {
  /** Numbers the marks, from the start of the app on. */
  readonly id: number;
  private readonly endListeners = new Set<() => void>();

  constructor(id: number) {
    this.id = id;
  }

  get hasEnded(): boolean {
    return this !== running;
  }

  /** Calls the listener once, when the mark ends. Returns a function that removes the listener. */
  onEnd(listener: () => void): () => void {
    if (this.hasEnded) listener();
    else this.endListeners.add(listener);
    return () => void this.endListeners.delete(listener);
  }

  /**
   * Settles as the work does, or is silently cancelled when the sign-in ends first. After that the
   * work does not even start.
   */
  guard<Result>(work: () => Promise<Result>): Promise<Result> {
    return new Promise((resolve, reject) => {
      const withdraw = this.onEnd(() => reject(new CanceledError(AppConstants.ERROR_CANCEL_LOAD)));
      if (!this.hasEnded) work().then(resolve, reject).finally(withdraw);
    });
  }

  static renew() {
    const { id, endListeners } = running;
    running = new SignInMark(id + 1);
    for (const listener of [...endListeners, ...changeListeners]) listener();
    endListeners.clear();
  }
}

export type { SignInMark };

let running: SignInMark = new SignInMark(0);
const changeListeners = new Set<() => void>();

export const getSignInMark = () => running;

/**
 * Calls the listener each time a mark ends and the next begins. Returns the unsubscribe function.
 */
export function subscribeSignInMark(listener: () => void): () => void {
  changeListeners.add(listener);
  return () => void changeListeners.delete(listener);
}

/**
 * The last middleware of the store, so that reducers and effects that handle a sign-in or sign-out
 * already find the new mark.
 */
export const signInMarkMiddleware: Middleware<object, UserRoot> = (store) => (next) => (action) => {
  const wasSignedIn = isLoggedIn(store.getState());
  const result = next(action);
  if (login.match(action) || wasSignedIn !== isLoggedIn(store.getState())) SignInMark.renew();
  return result;
};
