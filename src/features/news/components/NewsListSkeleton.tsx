import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useFlatListContext } from '@/components/lists/FlatListContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { LoopingView } from '@/platform/drawing/LoopingView';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

const CARD_HEIGHT = 180;
/** Widths of the lines of one card: its headline, tags, summary and time. */
const LINES = ['92%', '64%', '38%', '100%', '96%', '70%', '28%'] as const;
const HEADLINE_LINES = 2;

/** The outlines of cards that are being loaded. */
export function NewsListSkeleton() {
  const styles = useThemeStyle(styleCreator);
  const { height } = useWindowDimensions();
  const { numColumns } = useFlatListContext();

  const count = Math.ceil(height / CARD_HEIGHT) * numColumns;
  return (
    <LoopingView
      accessible
      accessibilityLabel="content is loading"
      accessibilityRole="progressbar"
      motion="pulse"
      style={styles.list}
      testID="news-skeleton"
    >
      {Array.from({ length: count }, (_, card) => (
        <View key={card} style={[styles.cell, { width: `${100 / numColumns}%` }]}>
          <View style={styles.card}>
            {LINES.map((width, line) => (
              <View
                key={width}
                style={[styles.line, line < HEADLINE_LINES && styles.headline, { width }]}
              />
            ))}
          </View>
        </View>
      ))}
    </LoopingView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    list: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -metrics.gridStep },
    cell: { paddingHorizontal: metrics.gridStep, paddingBottom: 1.5 * metrics.gridStep },
    card: {
      gap: 1.25 * metrics.gridStep,
      height: CARD_HEIGHT,
      padding: 2 * metrics.gridStep,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
      overflow: 'hidden',
    },
    line: { height: 10, borderRadius: 3, backgroundColor: colors.greyMercury },
    headline: { height: 15 },
  });
