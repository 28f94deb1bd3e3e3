import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { PriceChange } from '@/features/prices/components/PriceChange';
import { SymbolSparkline } from '@/features/prices/components/SymbolSparkline';
import type { ChartSummary } from '@/features/prices/selectors';
import { usePriceDirection } from '@/features/prices/usePriceDirection';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { SymbolMetadata } from '@/records/prices/types';
import { hasValue } from '@/records/prices/values';
import { getPreferences } from '@/store/user/getPreferences';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { GiftedSymbolTexts } from './GiftedSymbolTexts';
import { getDetailsText, getPriceText, getSparklineData } from './headerTexts';
import { HistoryGap } from './HistoryGap';

type ChartSummaryTabletProps = {
  profileId: string;
  metadata: SymbolMetadata;
  chartData: ChartSummary;
  /** Keeps the header clear of the screen's edges. */
  applyPadding?: boolean;
};

/** The price above the summary of its profile, on tablets. */
export function ChartSummaryTablet({
  profileId,
  metadata,
  chartData,
  applyPadding = true,
}: ChartSummaryTabletProps) {
  const styles = useThemeStyle(styleCreator);
  const { culture } = useSelector(getPreferences);
  const { color } = usePriceDirection(metadata.DeltaPrice);
  const { Symbol: symbol, Description, DeltaPrice } = metadata;

  const renderHistory = () => {
    if (chartData.isGifted) {
      return (
        <GiftedSymbolTexts
          linkStyle={styles.giftedLink}
          style={styles.gifted}
          symbol={symbol}
          textStyle={styles.giftedText}
        />
      );
    }
    if (chartData.isEmpty)
      return <HistoryGap chart={chartData} profileId={profileId} style={styles.chart} />;
    return (
      <SymbolSparkline
        chartData={getSparklineData(chartData, metadata)}
        color={color}
        elevation={12}
        id={symbol}
        style={styles.chart}
      />
    );
  };

  return (
    <View style={[styles.header, applyPadding && styles.inset]}>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.description}>
          {Description}
        </Text>
        <View style={styles.priceRow}>
          <Text isBold numberOfLines={2} style={styles.price}>
            {getPriceText(metadata)}
          </Text>
          {hasValue(DeltaPrice) && <PriceChange changeValue={DeltaPrice} />}
        </View>
        <Text style={styles.details} testId="symbolDetails">
          {getDetailsText(metadata, culture)}
        </Text>
      </View>
      {renderHistory()}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 133,
      marginBottom: 2 * metrics.gridStep,
    },
    inset: { paddingHorizontal: 2 * metrics.gridStep },
    texts: {
      gap: metrics.gridStep,
      width: '40%',
      // Beside another app, too, the change stands whole beside the price.
      minWidth: 200,
      paddingRight: 2 * metrics.gridStep,
    },
    description: { fontSize: 16, lineHeight: 21 },
    priceRow: { flexDirection: 'row', alignItems: 'center', gap: 2 * metrics.gridStep },
    price: { flexShrink: 1, fontSize: 30, lineHeight: 36 },
    details: { color: colors.lightGray },
    chart: { flex: 1, height: 133 },
    gifted: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 133 },
    giftedText: { textAlign: 'center' },
    giftedLink: { alignItems: 'center' },
  });
