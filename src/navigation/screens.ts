import type { ComponentType } from 'react';

import { ChangePassword } from '@/auth/changePassword/ChangePassword';
import { BiometricPreferenceScreen } from '@/auth/screens/BiometricPreferenceScreen';
import { ForgotPasswordScreen } from '@/auth/screens/ForgotPasswordScreen';
import { LoginContainer } from '@/auth/screens/LoginContainer';
import { NoAccessUserScreen } from '@/auth/screens/NoAccessUserScreen';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { NewsDetailsSinglePage } from '@/features/article/screens/NewsDetailsSinglePage';
import { NewsNavigator } from '@/features/news/screens/NewsNavigator';
import { getSpotlightNavigationOptions } from '@/features/news/spotlights/screens/getSpotlightNavigationOptions';
import { SpotlightsContainer } from '@/features/news/spotlights/screens/SpotlightsContainer';
import { getPriceProfileOptions } from '@/features/prices/screens/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/prices/screens/PriceProfileNavigator';
import { BookmarksNavigator } from '@/features/savedItems/screens/BookmarksNavigator';
import { getBookmarksOptions } from '@/features/savedItems/screens/getBookmarksOptions';
import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';

import type { MountedScreen } from './mountedScreens';
import { SplashScreen } from './startUp/SplashScreen';
import { UpdateRequiredScreen } from './startUp/UpdateRequiredScreen';

type ScreenEntry<Name extends MountedScreen> = {
  getComponent: () => ComponentType<ScreenProps<Name>>;
  /** Laid over the options of the navigator that mounts the screen. */
  getOptions?: (input: HeaderInput<Name>) => HeaderOptions;
};

/**
 * Every screen by its route. Each import is evaluated when its line is first called, so the list
 * can grow without making the start slower.
 */
export const screens: { [Name in MountedScreen]?: ScreenEntry<Name> } = {
  [MAIN_ROUTES.Bookmarks]: {
    getComponent: () => BookmarksNavigator,
    getOptions: (input) => getBookmarksOptions(input),
  },
  [MAIN_ROUTES.BookmarksDashbord]: {
    getComponent: () => BookmarksNavigator,
    getOptions: (input) => getBookmarksOptions(input),
  },
  [MAIN_ROUTES.Splash]: { getComponent: () => SplashScreen },
  [MAIN_ROUTES.UpdateRequiredWarning]: { getComponent: () => UpdateRequiredScreen },
  [MAIN_ROUTES.Login]: { getComponent: () => LoginContainer },
  [MAIN_ROUTES.ForgotPassword]: { getComponent: () => ForgotPasswordScreen },
  [MAIN_ROUTES.NoAccessUser]: { getComponent: () => NoAccessUserScreen },
  [MAIN_ROUTES.ChangePassword]: { getComponent: () => ChangePassword },
  [MAIN_ROUTES.AskBiometricPreference]: { getComponent: () => BiometricPreferenceScreen },
  [MAIN_ROUTES.NewsDetailsSinglePage]: { getComponent: () => NewsDetailsSinglePage },
  [MAIN_ROUTES.PriceProfile]: {
    getComponent: () => PriceProfileNavigator,
    getOptions: (input) => getPriceProfileOptions(input),
  },
  [DASHBOARD_TABS.News]: { getComponent: () => NewsNavigator },
  [MENU_ROUTES.Spotlights]: {
    getComponent: () => SpotlightsContainer,
    getOptions: (input) => getSpotlightNavigationOptions(input),
  },
};
