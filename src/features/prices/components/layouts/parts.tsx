import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useRoomWidth } from '@/hooks/context/useRoomWidth';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import type { PriceSymbol } from '@/records/prices/types';

import { SymbolPriceTargets } from '../SymbolPriceTargets';
import { SymbolPriceValue, type SymbolPriceValueProps } from '../SymbolPriceValue';
import { SymbolSparkline, type SymbolSparklineProps } from '../SymbolSparkline';
import type { SymbolLayoutProps } from './layoutTypes';

type TextPartProps = { style?: StyleProp<TextStyle>; numberOfLines?: number };

/** The name of a price; a placeholder has none. */
export function Description({
  item,
  isCalculation,
  style,
  numberOfLines,
}: Pick<SymbolLayoutProps, 'item' | 'isCalculation'> & TextPartProps) {
  if (isPlaceholderRow(item)) return null;
  return (
    <Text
      ellipsizeMode="tail"
      numberOfLines={numberOfLines}
      style={[style, isCalculation && styles.faded]}
      testId="symbol-description"
      type="header"
    >
      {item.Description}
    </Text>
  );
}

export function Details({
  children,
  style,
  numberOfLines = 1,
}: TextPartProps & { children: string }) {
  const colors = useAppColors();
  return (
    <Text
      numberOfLines={numberOfLines}
      style={[styles.details, { color: colors.lightGray }, style]}
      testId="symbol-details"
    >
      {children}
    </Text>
  );
}

/** The text of a placeholder, which says that there is no price. */
export function NoData({ item, style }: TextPartProps & { item: PriceSymbol }) {
  const colors = useAppColors();
  if (!isPlaceholderRow(item)) return null;
  return (
    <Text
      numberOfLines={1}
      style={[styles.details, { color: colors.lightGray }, style]}
      testId="no-data"
    >
      {AppConstants.NO_DATA}
    </Text>
  );
}

export function ChartIcon({ style }: { style?: StyleProp<TextStyle> }) {
  const colors = useAppColors();
  return <Icon color={colors.label} name="Tavrin/chart" size={16} style={style} testId="chart" />;
}

type PriceProps = Pick<
  SymbolLayoutProps,
  'item' | 'priceValue' | 'priceOriginalValue' | 'isShowYIndicator' | 'accessibilityLabel'
> &
  Pick<SymbolPriceValueProps, 'yIndicatorSize' | 'containerStyle' | 'style'>;

/** The price; a placeholder says in words that it has none. */
export function Price({
  item,
  priceValue,
  priceOriginalValue,
  isShowYIndicator,
  accessibilityLabel,
  yIndicatorSize,
  containerStyle,
  style,
}: PriceProps) {
  if (isPlaceholderRow(item)) return null;
  return (
    <SymbolPriceValue
      containerStyle={containerStyle}
      isShowYIndicator={isShowYIndicator}
      isSpokenByRow={Boolean(accessibilityLabel)}
      priceOriginalValue={priceOriginalValue}
      style={style}
      yIndicatorSize={yIndicatorSize}
    >
      {priceValue}
    </SymbolPriceValue>
  );
}

type SparklineProps = Pick<SymbolLayoutProps, 'item' | 'chartData' | 'deltaColor'> &
  Pick<SymbolSparklineProps, 'elevation' | 'isTimeLine' | 'style'>;

/** The price's history, in the colour of its latest change. */
export function Sparkline({
  item,
  chartData,
  deltaColor,
  elevation,
  isTimeLine,
  style,
}: SparklineProps) {
  return (
    <SymbolSparkline
      chartData={chartData}
      color={deltaColor}
      elevation={elevation}
      id={item.Symbol}
      isTimeLine={isTimeLine}
      style={style}
    />
  );
}

type PriceRangeProps = {
  item: PriceSymbol;
  isCompactStyle?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** With less room, as on a small tablet, a column for the range would push the price out. */
const MIN_WIDTH = 640;

/** Whether rows on one line have a column for the range. */
export function useHasRangeColumn(): boolean {
  const { isTablet } = useTabletContext();
  return useRoomWidth() >= MIN_WIDTH && isTablet;
}

/** The range of an assessment, which phones have no room for. */
export function PriceRange({ item: { High, Low }, ...rest }: PriceRangeProps) {
  const { isTablet } = useTabletContext();
  if (!isTablet || !High || !Low) return null;
  return <SymbolPriceTargets {...rest} downPrice={Low} upPrice={High} />;
}

const styles = StyleSheet.create({
  faded: { opacity: 0.3 },
  // These figures need not line up with others above or below.
  details: { fontSize: 12, lineHeight: 16, fontVariant: ['proportional-nums'] },
});
