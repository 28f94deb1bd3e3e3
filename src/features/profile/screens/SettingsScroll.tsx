import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

/** The space below a screen's last row, which the tab bar covers. */
export const BOTTOM_ROOM = (isIOS ? 6 : 3) * metrics.gridStep + metrics.bottomBarHeight;

/**
 * A scrolling screen of rows, clear of the offline bar, the bar of tabs and the display's sides.
 */
export function SettingsScroll({ children }: { children: ReactNode }) {
  const { offlineMessageHeight } = useOfflineModeInfo();

  return (
    <SafeAreaView edges={['left', 'right']} style={styles.fill}>
      <ScrollView contentContainerStyle={[styles.content, { paddingTop: offlineMessageHeight }]}>
        {children}
      </ScrollView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: BOTTOM_ROOM },
});
