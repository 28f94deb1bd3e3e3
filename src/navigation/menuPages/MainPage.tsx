import { ScrollView, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { AppConstants } from '@/constants/appConstants';
import { getUnreadCount } from '@/features/alerts/feed/slice';
import { useCommodityMarketsModel } from '@/features/commodityMenu/commodityMenuModels';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { analytics } from '@/services/analytics/analytics';
import {
  getMenuItems,
  getMenuLoader,
  hasWorkspaceMenuAccess,
  lacksMenuItems,
} from '@/store/menu/selectors';
import { getUserFlags, isChinaUser } from '@/store/user/selectors';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { createMenuSections, type MainMenuEntry } from './createMenuSections';
import { MenuButtonLine } from './MenuButtonLine';

function open({ navTo }: MainMenuEntry) {
  if (navTo === MENU_ROUTES.VaveZE) {
    void analytics.logEvent(AppConstants.EVENT_ASK_AI, { interaction_detail: 'button_click' });
    NavigationService.getOverlayManager()?.show({ id: Overlays.VaveZESheet, params: {} });
    return;
  }
  NavigationService.navigate(navTo);
}

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.Main]: undefined;
  }
}

/** The main menu: everything that the user may open, in groups. */
export function MainPage() {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const { isOfflineMode } = useOfflineModeInfo();
  const flags = useSelector(getUserFlags);
  const isInChina = useSelector(isChinaUser);
  const isLoading = useSelector(getMenuLoader);
  const isKnown = useSelector(getMenuItems).length > 0;
  const hasWorkspace = useSelector(hasWorkspaceMenuAccess(isTablet));
  const hasCommodityItems = useCommodityMarketsModel().length > 0;
  const lacksItems = useSelector(lacksMenuItems);
  const unreadAlertsCount = useSelector(getUnreadCount);

  // It is loaded again on every return to the app and after a failure, and that can take long.
  if (isLoading && !isKnown && !lacksItems) return <Loader style={styles.loader} />;

  const sections = createMenuSections({
    flags,
    isOfflineMode,
    isChinaUser: isInChina,
    // Offline, the entry shows what the user would have online, where its pages are opened in
    // another way.
    hasAnalyticItems: false,
    // The entry's page shows the error and offers to retry.
    hasCommodityItems: hasCommodityItems || lacksItems,
    hasWorkspace,
    unreadAlertsCount,
  });

  return (
    <ScrollView style={styles.page}>
      {sections.map(({ id, data }, index) => (
        <View key={id}>
          {sections[index - 1]?.data.length ? <View style={styles.divider} /> : null}
          {data.map((entry) => (
            <MenuButtonLine
              accessibilityValue={entry.accessibilityValue}
              disabled={entry.isDisabled}
              key={entry.testId}
              onPress={() => open(entry)}
              testId={entry.testId}
              title={entry.title}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const styleCreator = (colors: Palette) =>
  ({
    page: { flex: 1, backgroundColor: colors.panel },
    loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    divider: {
      height: 1,
      marginHorizontal: 3 * metrics.gridStep,
      marginVertical: metrics.gridStep / 2,
      backgroundColor: colors.fadeText,
      opacity: 0.3,
    },
  }) as const;
