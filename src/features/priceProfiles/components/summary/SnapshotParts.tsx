import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PriceChange } from '@/features/prices/components/PriceChange';
import { SymbolSparkline } from '@/features/prices/components/SymbolSparkline';
import { formatAssessedDay } from '@/features/prices/rowTexts';
import type { ChartSummary } from '@/features/prices/selectors';
import { usePriceDirection } from '@/features/prices/usePriceDirection';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { SymbolMetadata } from '@/records/prices/types';
import { getWrittenPrice, hasValue } from '@/records/prices/values';
import { getPreferences } from '@/store/user/getPreferences';
import type { Palette } from '@/theme/colors';
import { tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { GiftedSymbolTexts } from './GiftedSymbolTexts';
import { getSparklineData } from './headerTexts';
import { HistoryGap } from './HistoryGap';

export type SnapshotHeaderProps = {
  profileId: string;
  metadata: SymbolMetadata;
  chartData: ChartSummary;
  /** Changes the symbol of the widget. */
  searchSymbol?: () => void;
  applyPadding?: boolean;
};

/** The code of the widget's symbol, with a button to choose another, and the day of its price. */
export function SnapshotSymbol({
  metadata: { Symbol: symbol, AssessedDatetime },
  searchSymbol,
}: Pick<SnapshotHeaderProps, 'metadata' | 'searchSymbol'>) {
  const styles = useThemeStyle(styleCreator);
  const { culture } = useSelector(getPreferences);
  return (
    <View style={styles.row}>
      <Text accessibilityHint="symbol name" brandColor="link" isBold style={styles.text}>
        {symbol}
      </Text>
      {searchSymbol && (
        <Icon
          accessibilityLabel={symbol}
          accessibilityValue={{ text: 'edit' }}
          color={styles.icon.color}
          hitSlop={metrics.hitSlopExtraSmall}
          name="Tavrin/edit-icon"
          onPress={searchSymbol}
          size={20}
          testId="snapshot-symbol-edit-button"
        />
      )}
      <Text brandColor="label" style={styles.day}>
        {formatAssessedDay(AssessedDatetime, culture)}
      </Text>
    </View>
  );
}

export function SnapshotPrice({ metadata }: Pick<SnapshotHeaderProps, 'metadata'>) {
  const styles = useThemeStyle(styleCreator);
  return (
    <>
      <Text isBold numberOfLines={2} style={styles.text}>
        {getWrittenPrice(metadata.Price)}
      </Text>
      {hasValue(metadata.DeltaPrice) && (
        <PriceChange rtl changeValue={metadata.DeltaPrice} iconHeight={20} />
      )}
    </>
  );
}

export function SnapshotSparkline({
  profileId,
  metadata,
  chartData,
  height,
}: Pick<SnapshotHeaderProps, 'profileId' | 'metadata' | 'chartData'> & { height: number }) {
  const { color } = usePriceDirection(metadata.DeltaPrice);
  const style = { flexGrow: 1, height };
  if (chartData.isGifted) return <GiftedSymbolTexts style={style} symbol={metadata.Symbol} />;
  if (chartData.isEmpty)
    return <HistoryGap chart={chartData} profileId={profileId} style={style} />;
  return (
    <SymbolSparkline
      chartData={getSparklineData(chartData, metadata)}
      color={color}
      elevation={12}
      id={metadata.Symbol}
      style={style}
    />
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: metrics.gridStep },
    day: { fontSize: 13, ...tabularFigures },
    text: { fontSize: 20, lineHeight: 26 },
    icon: { color: colors.label },
  });
