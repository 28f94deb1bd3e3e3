import { StyleSheet, View } from 'react-native';

import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import { hasValue } from '@/records/prices/values';
import { metrics } from '@/theme/metrics';

import { PriceChange } from '../PriceChange';
import { SymbolContextButton } from '../SymbolContextButton';
import { SymbolPriceValue } from '../SymbolPriceValue';
import type { SymbolLayoutProps, ViewConfig } from './layoutTypes';
import {
  ChartIcon,
  Description,
  Details,
  NoData,
  PriceRange,
  Sparkline,
  useHasRangeColumn,
} from './parts';

const showAll: ViewConfig = { showChart: true, showPrice: true };

/** A price as a row of a list. */
export function SymbolDefaultLayout(props: SymbolLayoutProps) {
  const {
    item,
    details,
    priceValue,
    priceOriginalValue,
    isInChart,
    isShowChart = true,
    isShowYIndicator,
    isDisplayOptions,
    accessibilityLabel,
    viewConfig: { showChart, showPrice } = showAll,
    isWatchlistEditMode,
    children,
  } = props;
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const isNarrow = useIsNarrowTablet();
  const hasRangeColumn = useHasRangeColumn();
  const hasNoRange = !item.Low && !item.High;
  const hasChart = isTablet && isShowChart && showChart;

  return (
    <>
      <View
        accessible
        accessibilityLabel={accessibilityLabel}
        style={[styles.line, isWatchlistEditMode && styles.editedLine]}
      >
        <View style={isDisplayOptions ? styles.previewText : styles.text}>
          <Description
            {...props}
            numberOfLines={isWatchlistEditMode ? undefined : 2}
            style={styles.description}
          />
          {/* Beside a long price it needs three lines, and the unit comes last. */}
          <Details numberOfLines={3} style={[styles.details, hasChart && styles.besideChart]}>
            {details}
          </Details>
        </View>
        {isTablet && (
          <>
            {hasChart && (
              <Sparkline
                {...props}
                elevation={12}
                style={isDisplayOptions ? styles.previewChart : styles.chart}
              />
            )}
            {hasRangeColumn &&
              (hasNoRange && !isDisplayOptions ? (
                <View style={styles.range} />
              ) : (
                <PriceRange item={item} style={styles.range} />
              ))}
          </>
        )}
        {showPrice && !isPlaceholderRow(item) && (
          <View style={[styles.price, (isDisplayOptions || isNarrow) && styles.narrowPrice]}>
            <View style={[styles.value, isInChart && styles.valueWithIcon]}>
              {isInChart && <ChartIcon />}
              <SymbolPriceValue
                isShowYIndicator={isShowYIndicator && showChart}
                isSpokenByRow={Boolean(accessibilityLabel)}
                priceOriginalValue={priceOriginalValue}
                style={styles.priceText}
                yIndicatorSize="medium"
              >
                {priceValue}
              </SymbolPriceValue>
            </View>
            {hasValue(item.DeltaPrice) && (
              <PriceChange
                changePercent={showChart ? item.DeltaPercent : undefined}
                changeValue={item.DeltaPrice}
              />
            )}
          </View>
        )}
        <NoData item={item} />
        <SymbolContextButton />
      </View>
      {children}
    </>
  );
}

const styleCreator = () =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      padding: 2 * metrics.gridStep,
    },
    // Between the bin and the handle, the narrowest phones would break a date in two.
    editedLine: { paddingHorizontal: 1.5 * metrics.gridStep },
    text: { flex: 1, gap: 0.5 * metrics.gridStep, marginRight: metrics.gridStep },
    // Grows where the chart has its full width, and shrinks where there is no room for it at all.
    text_$tablet: {
      flexGrow: 1,
      flexShrink: 1,
      width: 230,
      maxWidth: 270,
      gap: 0.5 * metrics.gridStep,
    },
    previewText: { flex: 1, gap: 0.5 * metrics.gridStep, marginRight: metrics.gridStep },
    description: { fontSize: 16, lineHeight: 21 },
    details: { fontSize: 12 },
    details_$tablet: { fontSize: 14, lineHeight: 18 },
    // Takes the gap as well, so that the longest of the usual units, USD/mmbtu, stays on the line.
    besideChart: { maxWidth: '110%', marginRight: -metrics.gridStep },
    // Shrinks before all others, as on a tablet in portrait.
    chart: { flexShrink: 1000, width: '30%', height: 46, marginHorizontal: metrics.gridStep },
    previewChart: { width: 46, height: 46 },
    // The space beside it belongs to the price.
    range: { minWidth: 100, marginLeft: metrics.gridStep, paddingRight: 0 },
    price: { alignItems: 'flex-end', minWidth: 80, gap: 0.5 * metrics.gridStep },
    // Wide enough for every price, so that the columns line up.
    price_$tablet: { alignItems: 'flex-end', minWidth: 192, gap: 0.5 * metrics.gridStep },
    narrowPrice: { minWidth: 80, marginLeft: metrics.gridStep },
    value: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
    valueWithIcon: { gap: metrics.gridStep / 2, justifyContent: 'space-between', minWidth: 120 },
    priceText: { fontSize: 19, lineHeight: 24 },
    priceText_$tablet: { fontSize: 20, lineHeight: 24 },
  });
