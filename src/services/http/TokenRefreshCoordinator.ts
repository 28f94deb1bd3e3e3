import { getSignInMark } from '@/store/signInMark';
import type { AuthToken } from '@/store/user/types';

import { isDisconnected } from './callEnd';
import { rest } from './makeOnce';
import { oktaService } from './oktaService';

type RefreshRequest = { token: AuthToken | null };

export type RefreshResult = {
  token: AuthToken;
  /** True for the one caller that has to store the new tokens. */
  shouldUpdateStorageTokens: boolean;
};

type Subscriber = (error: unknown, result?: RefreshResult) => unknown;

/**
 * A refresh that was on its way while the line was away ends when that is back, which is no time to
 * speak of a lost connection.
 */
async function refresh(request: RefreshRequest) {
  const signIn = getSignInMark();
  const attempt = () => signIn.guard(() => oktaService.refreshTokens(request));
  try {
    return await attempt();
  } catch (error) {
    if (!isDisconnected(error)) throw error;
    await rest();
    return attempt();
  }
}

/**
 * Lets one token refresh run at a time; requests that need a token meanwhile wait for its result.
 * The end of the sign-in cancels it, so that the next user's requests do not wait for it.
 */
export class TokenRefreshCoordinator {
  private isRefreshing = false;
  private subscribers: Subscriber[] = [];

  getIsRefreshing() {
    return this.isRefreshing;
  }

  getSubscribers(): readonly Subscriber[] {
    return this.subscribers;
  }

  addSubscriber(subscriber: Subscriber) {
    this.subscribers.push(subscriber);
  }

  /**
   * Calls every subscriber. One that returns a true value stays subscribed for the next refresh.
   */
  onRefreshResult(error: unknown, result?: RefreshResult) {
    this.subscribers = this.subscribers.filter((subscriber) => subscriber(error, result));
  }

  async requestRefresh(request: RefreshRequest): Promise<RefreshResult> {
    if (this.isRefreshing) {
      return new Promise((resolve, reject) => {
        this.addSubscriber((error, result) => {
          if (result) resolve(result);
          else reject(error);
        });
      });
    }

    this.isRefreshing = true;
    try {
      const { token } = await refresh(request);
      this.onRefreshResult(null, { token, shouldUpdateStorageTokens: false });
      return { token, shouldUpdateStorageTokens: true };
    } catch (error) {
      this.onRefreshResult(error);
      throw error;
    } finally {
      this.isRefreshing = false;
    }
  }
}
