import type { Middleware } from '@reduxjs/toolkit';
import { CanceledError } from 'axios';

import { AppConstants } from '@/constants/appConstants';

import { isLoggedIn, type UserRoot } from './user/selectors';
import { login } from './user/slice';

/**
 * Stands for one sign-in; the time between two has a mark too. Work takes the mark when it starts,
 * and what comes of it after the mark's end is for nobody.
 */
class SignInMark {
  /** Counts the marks of this run of the app. */
  readonly id: number;
  private readonly endListeners = new Set<() => void>();

  constructor(id: number) {
    this.id = id;
  }

  get hasEnded(): boolean {
    return this !== running;
  }

  /** Calls the listener once, at the end; gives the function that withdraws it. */
  onEnd(listener: () => void): () => void {
    if (this.hasEnded) listener();
    else this.endListeners.add(listener);
    return () => void this.endListeners.delete(listener);
  }

  /**
   * Settles as the work does, or with a silent cancellation as soon as the sign-in ends. After the
   * end the work does not start.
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

/** Calls the listener each time that a mark ends and the next begins; gives the way to stop it. */
export function subscribeSignInMark(listener: () => void): () => void {
  changeListeners.add(listener);
  return () => void changeListeners.delete(listener);
}

/** The last middleware of a store: whoever hears of a sign-in or sign-out finds the new mark. */
export const signInMarkMiddleware: Middleware<object, UserRoot> = (store) => (next) => (action) => {
  const wasSignedIn = isLoggedIn(store.getState());
  const result = next(action);
  if (login.match(action) || wasSignedIn !== isLoggedIn(store.getState())) SignInMark.renew();
  return result;
};
