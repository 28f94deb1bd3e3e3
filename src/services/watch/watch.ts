import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import {
  appleConnectivity,
  subscribeWatchMessages,
  wear,
} from '@/platform/otherApps/companionWatch';
import { debounce } from '@/utils/debounce';

import { type AppliedNewsFilters, createFilterData } from './filterData';

/** What the watch has to know of the signed-in user. */
export type UserSettingsSyncData = {
  isChinaUser: boolean;
  culture: string;
  utcOffset: number;
  abbreviation: string;
  keyOnlineUser?: string | number;
  isInternalUser: boolean;
  hasNews: boolean;
  hasReports: boolean;
  hasWatchListAccess: boolean;
};

type Positions = Record<string, number>;

export type WatchListSyncData = {
  watchListOrder: Positions;
  /** By watchlist, the positions of its symbols. */
  watchListSymbolsSortOrder: Record<string, Positions>;
};

export type LoginInformation = {
  /** Whether the user has just signed in, rather than come back. */
  isManual?: boolean;
  userSettingsSyncData: UserSettingsSyncData;
  watchListSyncData: WatchListSyncData;
  email: string;
  password: string;
};

type Cookie = { name: string; value: string };

/** After this time without another change, the last one is sent. */
const QUIET_TIME = 200;

const keyWebClientWorkflow = 'wl_KeyWebClientWorkflow';

const ignoreFailure = (sending: Promise<void> | undefined) => {
  sending?.catch(() => {});
};

/** The app on the user's watch. Without a watch, or without its app, nothing is sent. */
export const watch = {
  /** Hands every message of the watch to the listener; gives the unsubscribe function. */
  registerMessageListener: subscribeWatchMessages,

  /** Whether there is a watch app at all. */
  isSupported: () => Boolean(appleConnectivity ?? wear),

  /** Opens what the user was looking at on the watch. */
  checkOpenOnPhoneLink() {
    ignoreFailure(appleConnectivity?.checkOpenOnPhoneLink());
  },

  /** The watch signs in by itself, so it gets credentials: never log what passes here. */
  async sendLoginInformation(information: LoginInformation) {
    const featureFlags = configService.featureFlags.getAll();
    await appleConnectivity?.updateApplicationContext({
      ...information,
      featureFlags,
      timestamp: Date.now(),
      availableKeyWebClient: configService.getKeyWebClientWorkflows(),
      env: configService.getEnv(),
    });
    const { email, password, userSettingsSyncData } = information;
    await wear?.sendCredentials(
      email,
      password,
      { ...userSettingsSyncData, featureFlags },
      configService.getEnv(),
      configService.get(keyWebClientWorkflow),
    );
  },

  async sendUserSettingsData(settings: UserSettingsSyncData) {
    await appleConnectivity?.sendMessage(settings);
    await wear?.sendUserSettingsData(settings);
  },

  async sendLogout({ isManual }: { isManual: boolean }) {
    await appleConnectivity?.updateApplicationContext({ isManual, is_logged_out: true });
    await wear?.sendLogout();
  },

  sendWatchListUpdates: debounce((watchListSyncData: WatchListSyncData) => {
    ignoreFailure(appleConnectivity?.sendMessage({ watchListSyncData }));
    ignoreFailure(wear?.sendWatchListUpdates(watchListSyncData));
  }, QUIET_TIME),

  async sendBookmarkUpdates({ object, lastCategory }: { object?: object; lastCategory?: string }) {
    const timestamp = Date.now();
    const bookmarksData = JSON.stringify(object);
    await appleConnectivity?.sendMessage({
      timestamp,
      bookmarksData,
      bookmarksCategory: lastCategory,
    });
    await wear?.sendBookmarkUpdates(timestamp, bookmarksData, lastCategory);
  },

  async sendLMESessionDetails({ SessionID }: { SessionID?: string | null }) {
    const session = { lmeSessionID: SessionID || 'EMPTY_SESSION_ID' };
    await appleConnectivity?.updateApplicationContext(session);
    await wear?.sendLMESessionId(session);
  },

  async sendDarkMode({ mode }: { mode: 'system' | 'dark' | 'light' }) {
    await appleConnectivity?.sendMessage({ darkMode: mode });
  },

  sendBottomMenuItems(names: string[]) {
    ignoreFailure(appleConnectivity?.sendMessage({ bottomNavBar: names }));
    ignoreFailure(wear?.sendBottomMenuItems(names));
  },

  /** The widgets on an iPhone's home screen, which show what the app has loaded last. */
  async reloadWidgets() {
    await appleConnectivity?.reloadWidgets().catch(() => {});
  },

  /** Names the part of the service's platform that answers this user; it comes as a cookie. */
  sendBraskStack: debounce((cookies: readonly Cookie[]) => {
    const value = cookies.find(({ name }) => name === AppConstants.BRASK_STACK_COOKIE)?.value;
    if (!value) return;
    ignoreFailure(appleConnectivity?.sendMessage({ platformStackUpdated: value }));
    ignoreFailure(wear?.sendBraskStack(value));
  }, QUIET_TIME),

  async sendFilterUpdates({
    object,
    screenName,
  }: {
    object: AppliedNewsFilters;
    screenName: string;
  }) {
    const filterData = JSON.stringify(createFilterData(object));
    await appleConnectivity?.sendMessage({ screenName, filterData });
    await wear?.sendFilterUpdates(screenName, filterData);
  },
};
