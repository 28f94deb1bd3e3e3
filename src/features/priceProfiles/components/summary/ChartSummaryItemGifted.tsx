import { StyleSheet } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { GiftedSymbolTexts } from './GiftedSymbolTexts';

type ChartSummaryItemGiftedProps = { symbol: string; testID?: string };

/** Shown in place of the chart if the user may not see a symbol's history. */
export const ChartSummaryItemGifted = memo(function ChartSummaryItemGifted({
  symbol,
  testID = 'chart-summary-gifted',
}: ChartSummaryItemGiftedProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <PanelView style={styles.card} testId={testID}>
      <GiftedSymbolTexts linkStyle={styles.link} symbol={symbol} textStyle={styles.text} />
    </PanelView>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: { marginBottom: 2 * metrics.gridStep },
    text: { padding: 2 * metrics.gridStep },
    link: {
      alignItems: 'flex-end',
      paddingVertical: 1.5 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      borderTopWidth: 1,
      borderTopColor: colors.border2,
    },
  });
