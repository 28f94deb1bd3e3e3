import { createAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { t, tIn } from '@/i18n/t';
import { analytics } from '@/services/analytics/analytics';
import { setMenuConfig } from '@/store/menu/slice';
import { changeStartScreen, switchTheme } from '@/store/settings/slice';
import { login, logout, logoutStart } from '@/store/user/slice';
import type { UserRecord } from '@/store/user/types';

import { createActionTracker, on } from './actionTracker';

/** The library that restores the state has no creator for its action. */
const restored = createAction<{ user?: UserRecord } | undefined>(REHYDRATE);

/** Reports the actions of the account and its settings. */
export const trackStoreAction = createActionTracker([
  on(restored, (state) => {
    const { token, keyOnlineUser } = state?.user ?? {};
    return token && keyOnlineUser ? analytics.setUserId(String(keyOnlineUser)) : undefined;
  }),
  on(login, async ({ user: { keyOnlineUser, internalUser }, isTablet }) => {
    if (keyOnlineUser) await analytics.setUserId(String(keyOnlineUser));
    await analytics.logEvent('login', {
      id: keyOnlineUser ? String(keyOnlineUser) : 'N/A',
      origin: isTablet ? 'tablet' : 'mobile',
      ...(internalUser !== undefined && { internal: internalUser }),
    });
  }),
  on(logoutStart, () => analytics.logEvent('logout')),
  on(logout, () => analytics.setUserId(null)),

  on(switchTheme, (isDark) => {
    const theme = isDark ? 'dark' : 'light';
    const detail = isDark === undefined ? 'deviceTheme' : theme;
    return analytics.logEvent('dark_theme', { interaction_detail: detail });
  }),
  on(changeStartScreen, (tab) => analytics.logEvent('first_page_change', { first_page: tab })),
  on(setMenuConfig, ({ config = [], logAnalytics }) => {
    if (!logAnalytics) return undefined;
    const titles = config
      .filter(({ params }) => params.isSelected)
      .map(({ name }) => tIn('mainMenu', name))
      .filter((title) => title !== t('mainMenu.menu'));
    return analytics.logEvent('custom_nav', { option: titles.join(',') });
  }),
]);
