import { createStackNavigator } from '@react-navigation/stack';

import { HeaderLinkButton } from '@/components/buttons/HeaderLinkButton';
import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useInnerStack } from '@/components/screen/useInnerStack';
import { openAlerts } from '@/features/alerts/manageAlert';
import { getQuicksightOptions, Quicksight } from '@/features/dashboards/components/Quicksight';
import { getPriceProfileOptions } from '@/features/priceProfiles/components/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/priceProfiles/components/PriceProfileNavigator';
import type { PriceProfileParams } from '@/features/priceProfiles/components/profileParams';
import { ALERT_FEED_ROUTES, type DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import type { RouteList } from '@/hub/routes';
import { t } from '@/i18n/t';

import { AlertFeedTabNavigator } from './AlertFeedTabNavigator';

declare module '@/hub/routes' {
  interface RouteParams {
    [DASHBOARD_TABS.AlertFeed]: undefined;
    [ALERT_FEED_ROUTES.AlertFeed]: undefined;
    [ALERT_FEED_ROUTES.AlertFeedPriceProfile]: PriceProfileParams;
  }
}

const Stack = createStackNavigator<RouteList>();

/** The same screen with the same params, under a name by which it opens inside this stack. */
const profileRoute = ALERT_FEED_ROUTES.AlertFeedPriceProfile as typeof MAIN_ROUTES.PriceProfile;

function getFeedOptions(isScreenReaderEnabled: boolean): HeaderOptions {
  const title = t('alertFeed.title');
  const manage = (
    <HeaderLinkButton
      label={t('alertFeed.manageButton')}
      onPress={() => openAlerts()}
      testId="manage"
    />
  );
  return isScreenReaderEnabled
    ? { title, headerRight: () => manage }
    : {
        header: () => <ScreenHeader headerRight={manage} headerTitle={title} />,
      };
}

/**
 * The notifications of the user's alerts, and the prices and outages that are opened from there.
 */
export function AlertFeedStackNavigator() {
  const { setting, screenOptions, withHeaderStyle } = useInnerStack();

  return (
    <Stack.Navigator layout={drawInTurn} screenLayout={guardScreen} screenOptions={screenOptions}>
      <Stack.Screen
        component={AlertFeedTabNavigator}
        name={ALERT_FEED_ROUTES.AlertFeed}
        options={withHeaderStyle(getFeedOptions(setting.isScreenReaderEnabled))}
      />
      <Stack.Screen
        component={PriceProfileNavigator}
        name={profileRoute}
        options={(screen) => getPriceProfileOptions({ ...screen, ...setting })}
      />
      <Stack.Screen
        component={Quicksight}
        name={MAIN_ROUTES.QuickSightAlertFeed}
        options={(screen) => getQuicksightOptions({ ...screen, ...setting })}
      />
    </Stack.Navigator>
  );
}
