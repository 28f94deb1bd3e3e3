import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useOwnWidth } from '@/hooks/useOwnWidth';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { hasValue, percentFormatted, valueFormatted } from '@/records/prices/values';
import type { Palette } from '@/theme/colors';
import { getFigureWidth, scaleToText } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { getUnitText, joinDetails } from '../../rowTexts';
import { getChangeWidth, PriceChange } from '../PriceChange';
import { SymbolContextButton } from '../SymbolContextButton';
import type { SymbolLayoutProps } from './layoutTypes';
import { ChartIcon, Description, NoData, Price, PriceRange, Sparkline } from './parts';

const PRICE_SIZE = 20;
const Y_ICON_WIDTH = 28;
const SMALL_SIZE = 12;
/** The sign of a percentage, and its margin. */
const SIGN_WIDTH = 12;

/** A price as a block of a grid. */
export function SymbolTileLayout(props: SymbolLayoutProps) {
  const { item, date, details, isInChart, accessibilityLabel } = props;
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const { width, onLayout } = useOwnWidth();

  const percent = getFigureWidth(percentFormatted(item.DeltaPercent), SMALL_SIZE);
  const change = isTablet
    ? getChangeWidth(item.DeltaPrice)
    : getFigureWidth(valueFormatted(item.DeltaPrice), SMALL_SIZE) + metrics.gridStep + SMALL_SIZE;
  // A percentage that is cut off would look like a smaller one.
  const hasPercent = width === 0 || width >= percent + SIGN_WIDTH + change + 2 * metrics.gridStep;

  const figures = Math.max(
    getFigureWidth(`${item.Currency ?? ''}${item.Price ?? ''}`, PRICE_SIZE) + Y_ICON_WIDTH,
    percent + getChangeWidth(item.DeltaPrice),
  );
  const range = Math.max(...[item.High, item.Low].map((price) => getFigureWidth(price ?? '', 16)));
  const hasRange = width >= figures + range + 8 * metrics.gridStep;

  // A phone has no room for all of it beside the menu, so the day gets a line of its own.
  const narrowDetails = [joinDetails(item.Symbol, getUnitText(item)), date].join('\n').trim();

  return (
    <View
      accessible
      accessibilityLabel={accessibilityLabel}
      onLayout={onLayout}
      style={[styles.tile, { height: scaleToText(isTablet ? 212 : 156) }]}
    >
      <View style={styles.head}>
        <View style={styles.text}>
          <Description {...props} numberOfLines={2} style={styles.description} />
          <Text
            numberOfLines={3}
            style={styles.details}
            testId={isTablet ? 'symbol-details' : 'symbol-item'}
          >
            {isTablet ? details : narrowDetails}
          </Text>
          <NoData item={item} />
        </View>
        <SymbolContextButton />
      </View>
      <Sparkline {...props} style={styles.chart} />
      <Price
        {...props}
        containerStyle={styles.price}
        style={styles.priceText}
        yIndicatorSize={isTablet ? 'medium' : 'small'}
      />
      {hasRange && <PriceRange item={item} style={styles.range} />}
      {hasValue(item.DeltaPrice) && (
        <View style={styles.change}>
          <PriceChange
            changePercent={hasPercent ? item.DeltaPercent : undefined}
            changeValue={item.DeltaPrice}
            fillBackground={isTablet}
            iconHeight={isTablet ? undefined : SMALL_SIZE}
            textStyle={!isTablet && styles.changeText}
          />
        </View>
      )}
      {isInChart && <ChartIcon style={styles.chartIcon} />}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    tile: { overflow: 'hidden', borderRadius: metrics.gridStep },
    head: { flexDirection: 'row', alignItems: 'flex-start', padding: 1.5 * metrics.gridStep },
    head_$tablet: { flexDirection: 'row', alignItems: 'flex-start', padding: 2 * metrics.gridStep },
    text: { flex: 1, gap: 2 },
    description: { fontSize: 14, lineHeight: 18 },
    description_$tablet: { fontSize: 16, lineHeight: 21 },
    details: { fontSize: 12, color: colors.lightGray },
    details_$tablet: { fontSize: 14, color: colors.lightGray },
    // It ends above the figures, as its line would run through them.
    chart: { flex: 1, width: '100%', marginBottom: 52 },
    chart_$tablet: { flex: 1, width: '100%', marginBottom: 72 },
    price: { position: 'absolute', right: 16, bottom: 30 },
    price_$tablet: { position: 'absolute', right: 16, bottom: 42 },
    priceText: { fontSize: 14, lineHeight: 18 },
    priceText_$tablet: { fontSize: PRICE_SIZE, lineHeight: 24 },
    range: { position: 'absolute', bottom: 16, left: 16 },
    change: { position: 'absolute', right: 16, bottom: 10 },
    change_$tablet: { position: 'absolute', right: 16, bottom: 16 },
    changeText: { fontSize: 12 },
    chartIcon: { position: 'absolute', right: 16, bottom: 80 },
  });
