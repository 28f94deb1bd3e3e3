import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { getViewablePage } from '@/components/pager/getViewablePage';
import { SnapPager } from '@/components/pager/SnapPager';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { UpstreamGridRow } from '../types';
import { UpstreamDetailsListItem } from './UpstreamDetailsListItem';

type UpstreamDetailsParams = {
  /** The rows that have been loaded. */
  gridItemData: readonly UpstreamGridRow[];
  /** The row that was pressed. */
  initialIndex: number;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.UpstreamDetails]: UpstreamDetailsParams;
  }
}

/** What the neighbours of a page have to show in, both sides together. */
const NEIGHBOUR_GAP = { portrait: 20, landscape: 100 };

/** Every column of a row. The rows are turned by swiping; only those around the current are drawn. */
export function UpstreamDetailsList({
  gridItemData: rows,
  initialIndex,
  ...sheet
}: UpstreamDetailsParams & OverlayProps) {
  const styles = useThemeStyle(styleCreator);
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [isScreenReaderOn] = useAccessibility();
  const { isOfflineMode } = useOfflineModeInfo();
  const [current, setCurrent] = useState(initialIndex);
  const gap = width < height ? NEIGHBOUR_GAP.portrait : NEIGHBOUR_GAP.landscape;

  const handleMove = (position: number) => {
    const nearest = getViewablePage(position);
    if (rows[nearest]) setCurrent(nearest);
  };

  const renderPage = (index: number) => (
    <ScrollView
      contentContainerStyle={{ paddingBottom: insets.bottom }}
      aria-label={rows[index]?.defaultItem.value}
      role="group"
      style={styles.page}
      tabIndex={index === current ? 0 : -1}
      testID="upstream-details-page"
    >
      {rows[index]?.data.map((field) => (
        <UpstreamDetailsListItem key={field.key} item={field} />
      ))}
    </ScrollView>
  );

  const pages = [-1, 0, 1, 2]
    .map((step) => current + step)
    .filter((index) => rows[index])
    .map((index) => ({
      index,
      key: String(index),
      isActive: index === current,
      content: renderPage(index),
    }));

  return (
    <BottomSheet
      {...sheet}
      behavior="bottom"
      title={rows[current]?.defaultItem.value}
      withCloseButton
    >
      <View style={styles.body}>
        {isScreenReaderOn || isOfflineMode ? (
          renderPage(current)
        ) : (
          <SnapPager
            bounces
            count={rows.length}
            initialIndex={current}
            inset={gap / 2}
            isEnabled
            onMove={handleMove}
            pageLength={width - insets.left - insets.right - gap}
            pages={pages}
          />
        )}
      </View>
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    body: { flex: 1, paddingTop: metrics.gridStep, backgroundColor: colors.background },
    page: {
      flex: 1,
      marginHorizontal: 3,
      borderTopLeftRadius: 16,
      borderTopRightRadius: 16,
      backgroundColor: colors.panel,
    },
  });
