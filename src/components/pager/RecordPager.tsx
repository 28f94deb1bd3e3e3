import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { getViewablePage } from './getViewablePage';
import { SnapPager } from './SnapPager';

export type RecordPagerProps = {
  count: number;
  /** The page in the middle. */
  current: number;
  onTurn: (index: number) => void;
  renderPage: (index: number) => ReactNode;
};

/** The space in which the neighbours of a page are visible, for both sides together. */
const NEIGHBOUR_GAP = { portrait: 20, landscape: 100 };

/** The pages that are drawn, relative to the current one, in the order of drawing. */
const DRAWN = [0, 1, -1, 2];
const NEIGHBOUR_DELAY = 150;

/**
 * Draws one page after the other at first, because all at once would delay the sheet that slides
 * in.
 */
function useDrawnSteps() {
  const [count, setCount] = useState(1);
  useEffect(() => {
    if (count === DRAWN.length) return undefined;
    const timer = setTimeout(() => setCount(count + 1), NEIGHBOUR_DELAY);
    return () => clearTimeout(timer);
  }, [count]);
  return DRAWN.slice(0, count).sort((one, other) => one - other);
}

/**
 * The body of a sheet as wide as the window, with a card for each record of a list. Offline and
 * with a screen reader there is only the current one.
 */
export function RecordPager({ count, current, onTurn, renderPage }: RecordPagerProps) {
  const styles = useThemeStyle(styleCreator);
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [isScreenReaderOn] = useAccessibility();
  const { isOfflineMode } = useOfflineModeInfo();
  const steps = useDrawnSteps();
  const gap = width < height ? NEIGHBOUR_GAP.portrait : NEIGHBOUR_GAP.landscape;

  const exists = (index: number) => index >= 0 && index < count;
  const renderCard = (index: number) => <View style={styles.card}>{renderPage(index)}</View>;

  const handleMove = (position: number) => {
    const nearest = getViewablePage(position);
    if (exists(nearest)) onTurn(nearest);
  };

  return (
    <View style={styles.body}>
      {isScreenReaderOn || isOfflineMode ? (
        renderCard(current)
      ) : (
        <SnapPager
          bounces
          count={count}
          initialIndex={current}
          inset={gap / 2}
          isEnabled
          onMove={handleMove}
          pageLength={width - insets.left - insets.right - gap}
          pages={steps
            .map((step) => current + step)
            .filter(exists)
            .map((index) => ({
              index,
              key: String(index),
              isActive: index === current,
              content: renderCard(index),
            }))}
        />
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    body: { flex: 1, paddingTop: metrics.gridStep, backgroundColor: colors.background },
    card: {
      flex: 1,
      overflow: 'hidden',
      marginHorizontal: 3,
      borderTopLeftRadius: 16,
      borderTopRightRadius: 16,
      backgroundColor: colors.panel,
    },
  });
