import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Text } from '@/components/Text';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { DASHBOARD_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { MenuConfigItem } from '../menu/menuConfig';
import { AlertFeedButton } from '../tabBar/AlertFeedButton';
import { barRowAccessibility, EDGES } from '../tabBar/barRow';
import { getBottomMenuIcon, getBottomMenuLabel } from '../tabBar/getBottomMenuLabel';
import { TabBarButton } from '../tabBar/TabBarButton';
import { tabBarStyleCreator } from '../tabBar/tabBarStyles';

/** The bottom bar as it would be with these entries. */
export function NavigationPreview({ items }: { items: readonly MenuConfigItem[] }) {
  const styles = useThemeStyle(styleCreator);
  const barStyles = useThemeStyle(tabBarStyleCreator);
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  const isMobileLandscape = isLandScape && !isTablet;
  const title = t('customizeNavigation.overlay.preview.title');

  return (
    <View style={styles.container}>
      <Text brandColor="fadeText" style={styles.title} testId={title} type="small">
        {title}
      </Text>
      <SafeAreaView edges={EDGES} pointerEvents="none" style={barStyles.container}>
        <View
          {...barRowAccessibility}
          style={[
            barStyles.tabNavigationContainer,
            items.length === 1 && barStyles.singleMenuItem,
            isMobileLandscape && barStyles.mobileLandScape,
          ]}
        >
          {items.map((item, tabIndex) => {
            const shared = {
              style: barStyles,
              isActive: item.name === DASHBOARD_TABS.Menu,
              isMobileLandscape,
              tabIndex,
            };
            return item.name === DASHBOARD_TABS.AlertFeed ? (
              <AlertFeedButton key={item.name} {...shared} />
            ) : (
              <TabBarButton
                key={item.name}
                {...shared}
                iconName={getBottomMenuIcon(item)}
                label={getBottomMenuLabel(item)}
                testId={`tab-button-${item.name}`}
              />
            );
          })}
        </View>
      </SafeAreaView>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { backgroundColor: colors.panel },
    title: { paddingVertical: metrics.gridStep, textAlign: 'center' },
  });
