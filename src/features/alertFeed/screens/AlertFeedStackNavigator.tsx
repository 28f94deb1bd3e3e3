import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';

import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { headerStyleCreator } from '@/components/screen/stackHeaderStyles';
import { openAlerts } from '@/features/alerts/manageAlert';
import { getQuicksightOptions, Quicksight } from '@/features/dashboards/components/Quicksight';
import { getPriceProfileOptions } from '@/features/prices/components/profile/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/prices/components/profile/PriceProfileNavigator';
import type { PriceProfileParams } from '@/features/prices/components/profile/profileParams';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { ALERT_FEED_ROUTES, type DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import type { RouteList } from '@/hub/routes';
import { t } from '@/i18n/t';

import { AlertFeedTabNavigator } from './AlertFeedTabNavigator';
import { HeaderLinkButton } from './HeaderLinkButton';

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

function getFeedOptions(
  isScreenReaderEnabled: boolean,
  headerStyle: StackNavigationOptions['headerStyle'],
): StackNavigationOptions {
  const title = t('alertFeed.title');
  const manage = (
    <HeaderLinkButton
      label={t('alertFeed.manageButton')}
      onPress={() => openAlerts()}
      testId="manage"
    />
  );
  return isScreenReaderEnabled
    ? { title, headerStyle, headerRight: () => manage }
    : {
        header: () => <ScreenHeader headerRight={manage} headerTitle={title} />,
      };
}

/** What the user's alerts have brought, and the prices and outages that are opened from there. */
export function AlertFeedStackNavigator() {
  const colors = useAppColors();
  const styles = useThemeStyle(headerStyleCreator);
  const [isScreenReaderEnabled, isImportantForAccessibility] = useAccessibility();
  const setting = { isScreenReaderEnabled, isImportantForAccessibility, isTab: false, colors };

  return (
    <Stack.Navigator
      layout={drawInTurn}
      screenLayout={guardScreen}
      screenOptions={{
        cardStyle: { backgroundColor: colors.background },
        headerMode: 'float',
        headerTitleAlign: 'center',
        headerTitleStyle: styles.headerTitle,
      }}
    >
      <Stack.Screen
        component={AlertFeedTabNavigator}
        name={ALERT_FEED_ROUTES.AlertFeed}
        options={getFeedOptions(isScreenReaderEnabled, styles.header)}
      />
      <Stack.Screen
        component={PriceProfileNavigator}
        initialParams={{ showBottomPadding: true }}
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
