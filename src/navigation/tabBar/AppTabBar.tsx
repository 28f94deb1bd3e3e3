import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { useNoticeFloor } from '@/components/notices/noticeFloor';
import { Text } from '@/components/text/Text';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { platformName } from '@/platform/device/device';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import { hasWorkspaceMenuAccess } from '@/store/menu/selectors';

import { useBarItems } from '../menu/useBarItems';
import { BarRow } from './BarRow';
import { createTabPressHandler } from './createTabPressHandler';
import { tabBarStyleCreator } from './tabBarStyles';
import { useBarStart } from './useBarStart';
import { useCustomizePress } from './useCustomizePress';
import { useWorkspacePress } from './useWorkspacePress';

const offlineNames = defaultMenuConfigConstant
  .filter(({ params }) => params.offlineModeSupported)
  .map(({ name }) => name);

type AppTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  visible: boolean;
};

/** The surface of the bar, above which notices stand while it is shown. */
function BarFrame({ children }: { children: ReactNode }) {
  const styles = useThemeStyle(tabBarStyleCreator);
  const [, isImportantForAccessibility] = useAccessibility();
  return (
    <SafeAreaView
      edges={['bottom']}
      importantForAccessibility={isImportantForAccessibility ? 'auto' : 'no-hide-descendants'}
      onLayout={useNoticeFloor()}
      role={platformName === 'web' ? 'navigation' : undefined}
      style={styles.container}
    >
      {children}
    </SafeAreaView>
  );
}

/** The bar at the bottom of the dashboard: the user's own choice of tabs and features. */
export function AppTabBar({ state, navigation, visible }: AppTabBarProps) {
  const styles = useThemeStyle(tabBarStyleCreator);
  const { isTablet } = useTabletContext();
  const { isOfflineMode } = useOfflineModeInfo();
  const items = useBarItems();
  const hasWorkspace = useSelector(hasWorkspaceMenuAccess(isTablet));
  const openCustomization = useCustomizePress();
  useBarStart(hasWorkspace);
  const currentTab = state.routes[state.index];
  const openWorkspace = useWorkspacePress(navigation, hasWorkspace, currentTab?.key);

  if (!visible) return null;

  const innerScreen =
    (currentTab && getFocusedRouteNameFromRoute(currentTab)) ?? (MENU_ROUTES.Main as string);
  const isMenuTab = currentTab?.name === DASHBOARD_TABS.Menu;
  const handlePress = createTabPressHandler(navigation, openWorkspace);

  const activeItem = items.find(
    ({ name }) =>
      name !== DASHBOARD_TABS.Menu && (name === currentTab?.name || name === innerScreen),
  );
  // Whatever has no entry of its own is reached through the menu.
  const activeName = activeItem?.name ?? DASHBOARD_TABS.Menu;

  return (
    <BarFrame>
      {((isMenuTab && innerScreen === MENU_ROUTES.Main) ||
        innerScreen === MAIN_ROUTES.ProfileAndSettings) && (
        <Text
          containerStyle={styles.customizeButton}
          onPress={openCustomization}
          style={styles.customizeText}
          testId="customize"
        >
          {t('customizeNavigation.button.title')}
        </Text>
      )}
      <BarRow
        getButton={(name) => ({
          isActive: name === activeName,
          isDisabled: isOfflineMode && !offlineNames.includes(name),
          // The press is shown first. This does not wait for an idle moment, because a browser has
          // none for a while after a touch, and the press would seem to be missed.
          onPress: () => {
            runOnNextFrame(() => handlePress(name));
          },
        })}
        items={items}
      />
    </BarFrame>
  );
}
