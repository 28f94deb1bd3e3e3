import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { useSelector } from 'react-redux';

import { BOOKMARKS_TABS, MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { getStartTab } from '@/store/settings/selectors';

import { DashboardTabs } from '../dashboard/DashboardTabs';
import type { MountedScreen } from '../mountedScreens';
import { type InitialParams, type MountedRoute, mountOwn, mountScreen } from '../mountScreen';
import { useScreenHeaders } from '../useScreenHeaders';
import { fadeTransition } from './transitions';
import type { Gate } from './useGate';

type MainRouteConfig = MountedRoute & {
  /** Tells two routes of one name apart, so that the second starts afresh. */
  navigationKey?: string;
  options?: StackNavigationOptions | ReturnType<ReturnType<typeof useScreenHeaders>>;
};

const withoutHeader: StackNavigationOptions = { headerShown: false };

const dashboardOptions: StackNavigationOptions = {
  ...TransitionPresets.ModalTransition,
  presentation: 'transparentModal',
  headerShown: false,
};

const screen = <Name extends MountedScreen>(
  name: Name,
  options?: MainRouteConfig['options'],
  initialParams?: InitialParams<Name>,
): MainRouteConfig => ({ ...mountScreen(name, initialParams), options });

/** The screens of the main stack behind one gate. A stack holds no others, so nothing leads back. */
export function useMainRoutes(gate: Gate, finishSplash: () => void): MainRouteConfig[] {
  const startTab = useSelector(getStartTab);
  const headerOf = useScreenHeaders();

  const withOwnHeader = <Name extends MountedScreen>(
    name: Name,
    initialParams?: InitialParams<Name>,
  ) => screen(name, headerOf(name), initialParams);

  switch (gate) {
    case 'splash':
      return [screen(MAIN_ROUTES.Splash, withoutHeader, { onSplashFinished: finishSplash })];
    case 'update':
      return [screen(MAIN_ROUTES.UpdateRequiredWarning, withoutHeader)];
    case 'signIn':
      return [
        screen(MAIN_ROUTES.Login, { ...withoutHeader, ...fadeTransition }),
        screen(MAIN_ROUTES.ForgotPassword, { title: t('forgotPassword.title') }),
        screen(MAIN_ROUTES.NoAccessUser, withoutHeader),
      ];
    case 'biometrics':
      return [screen(MAIN_ROUTES.AskBiometricPreference, withoutHeader)];
    case 'link':
      return [{ ...screen(MAIN_ROUTES.Splash, withoutHeader), navigationKey: 'link' }];
    case 'open':
      return [
        { ...mountOwn(MAIN_ROUTES.Dashboard, () => DashboardTabs), options: dashboardOptions },
        // As the start screen it is a tab of the dashboard, and its name must lead there.
        ...(startTab === MAIN_ROUTES.AdvancedCharting
          ? []
          : [withOwnHeader(MAIN_ROUTES.AdvancedCharting, { customMargin: true })]),
        withOwnHeader(MAIN_ROUTES.HistoricalData_AdvanceCharting, { customMargin: true }),
        withOwnHeader(MAIN_ROUTES.PriceProfile, { showBottomPadding: false }),
        withOwnHeader(MAIN_ROUTES.AlertItemsEditor),
        withOwnHeader(MAIN_ROUTES.NewsFilterEditor),
        screen(MAIN_ROUTES.NewsDetailsSinglePage, withoutHeader),
        withOwnHeader(MAIN_ROUTES.Maps),
        withOwnHeader(MAIN_ROUTES.ForwardCurvesCharting),
        withOwnHeader(MAIN_ROUTES.HistoricalData_ForwardCurve),
        withOwnHeader(MAIN_ROUTES.BookmarksDashbord, { initialRoute: BOOKMARKS_TABS.ARTICLES }),
      ];
  }
}
