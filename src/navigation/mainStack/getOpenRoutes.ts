import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';

import type { HeaderSetting } from '@/components/screen/useHeaderSetting';
import { getProfileId } from '@/features/priceProfiles/components/profileParams';
import { MAIN_ROUTES } from '@/hub/names';

import { BottomTabBar } from '../dashboard/BottomTabBar';
import type { MountedScreen } from '../mountedScreens';
import { type InitialParams, mountOwn } from '../mountOwn';
import { mountScreen } from '../mountScreen';
import { getScreenHeaders } from '../useScreenHeaders';
import { type MainRouteConfig, withoutHeader } from './mainRoute';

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

/** The screens of the main stack once all gates are open. */
export function getOpenRoutes(startTab: string, setting: HeaderSetting): MainRouteConfig[] {
  const headerOf = getScreenHeaders(setting);

  const withOwnHeader = <Name extends MountedScreen>(
    name: Name,
    initialParams?: InitialParams<Name>,
  ) => screen(name, headerOf(name), initialParams);

  return [
    { ...mountOwn(MAIN_ROUTES.Dashboard, () => BottomTabBar), options: dashboardOptions },
    // If it is the start screen, it is a tab of the dashboard, and its name must lead there.
    ...(startTab === MAIN_ROUTES.AdvancedCharting
      ? []
      : [withOwnHeader(MAIN_ROUTES.AdvancedCharting, { customMargin: true })]),
    withOwnHeader(MAIN_ROUTES.HistoricalData_AdvanceCharting, { customMargin: true }),
    { ...withOwnHeader(MAIN_ROUTES.PriceProfile), getId: getProfileId },
    withOwnHeader(MAIN_ROUTES.AlertItemsEditor),
    withOwnHeader(MAIN_ROUTES.NewsFilterEditor),
    screen(MAIN_ROUTES.NewsDetailsSinglePage, withoutHeader),
    withOwnHeader(MAIN_ROUTES.Maps),
    withOwnHeader(MAIN_ROUTES.ForwardCurvesCharting),
    withOwnHeader(MAIN_ROUTES.HistoricalData_ForwardCurve),
  ];
}
