import { StyleSheet, View } from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { hasValue } from '@/records/prices/values';
import { metrics } from '@/theme/metrics';

import { PriceChange } from '../PriceChange';
import { SymbolContextButton } from '../SymbolContextButton';
import type { SymbolLayoutProps } from './layoutTypes';
import {
  ChartIcon,
  Description,
  Details,
  NoData,
  Price,
  PriceRange,
  Sparkline,
  useHasRangeColumn,
} from './parts';

/** A price on one short line. */
export function SymbolCompactLayout(props: SymbolLayoutProps) {
  const { item, details, isInChart, accessibilityLabel } = props;
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const hasRangeColumn = useHasRangeColumn();

  return (
    <View accessible accessibilityLabel={accessibilityLabel} style={styles.line}>
      <View style={styles.text}>
        <Description {...props} numberOfLines={1} style={styles.description} />
        {/* On a small phone the unit would be cut off two lines. */}
        <Details numberOfLines={isTablet ? 1 : 3}>{details}</Details>
      </View>
      <Sparkline {...props} elevation={12} style={styles.chart} />
      {isInChart && <ChartIcon style={styles.chartIcon} />}
      {hasRangeColumn && <PriceRange isCompactStyle item={item} style={styles.range} />}
      <NoData item={item} />
      <View style={styles.price}>
        <Price {...props} style={styles.priceText} yIndicatorSize="small" />
        {hasValue(item.DeltaPrice) && (
          <PriceChange
            changePercent={item.DeltaPercent}
            changeValue={item.DeltaPrice}
            fillBackground={isTablet}
            iconHeight={12}
            textStyle={styles.changeText}
          />
        )}
      </View>
      <SymbolContextButton />
    </View>
  );
}

const styleCreator = () =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 48,
      paddingVertical: 0.5 * metrics.gridStep,
      paddingHorizontal: 1.5 * metrics.gridStep,
    },
    line_$tablet: {
      flexDirection: 'row',
      alignItems: 'center',
      height: 64,
      paddingHorizontal: 2 * metrics.gridStep,
    },
    // Shorter beside a long price, which is never cut off.
    text: { flexShrink: 1, width: '50%', gap: 2, paddingRight: metrics.gridStep },
    text_$tablet: { width: '42%', gap: 0.5 * metrics.gridStep, paddingRight: metrics.gridStep },
    description: { fontSize: 12 },
    description_$tablet: { fontSize: 14 },
    chart: { flex: 1, alignSelf: 'stretch', paddingTop: metrics.gridStep },
    chartIcon: { marginHorizontal: metrics.gridStep },
    range: { width: 124, marginLeft: metrics.gridStep },
    price: { alignItems: 'flex-end', marginLeft: metrics.gridStep },
    price_$tablet: {
      alignItems: 'flex-end',
      // Enough for the percentage and the change side by side, so that the columns line up.
      minWidth: 148,
      marginLeft: metrics.gridStep,
    },
    priceText: { fontSize: 14, lineHeight: 18 },
    priceText_$tablet: { fontSize: 16, lineHeight: 20 },
    changeText: { fontSize: 12 },
  });
