import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { DASHBOARD_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import type { MenuConfigItem } from '@/store/menu/menuConfig';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { BarRow } from '../tabBar/BarRow';
import { tabBarStyleCreator } from '../tabBar/tabBarStyles';

/** The bottom bar as it would be with these entries. */
export function NavigationPreview({ items }: { items: readonly MenuConfigItem[] }) {
  const styles = useThemeStyle(styleCreator);
  const barStyles = useThemeStyle(tabBarStyleCreator);
  const title = t('customizeNavigation.overlay.preview.title');

  return (
    <View style={styles.container}>
      <Text brandColor="fadeText" style={styles.title} testId={title} type="small">
        {title}
      </Text>
      <SafeAreaView edges={['bottom']} pointerEvents="none" style={barStyles.container}>
        <BarRow getButton={(name) => ({ isActive: name === DASHBOARD_TABS.Menu })} items={items} />
      </SafeAreaView>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { backgroundColor: colors.panel },
    title: { paddingVertical: metrics.gridStep, textAlign: 'center' },
  });
