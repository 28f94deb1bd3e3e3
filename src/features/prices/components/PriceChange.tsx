import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import {
  hasValue,
  isSigned,
  percentFormatted,
  type PriceText,
  valueFormatted,
} from '@/records/prices/values';
import type { Palette } from '@/theme/colors';
import { getFigureWidth } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { DirectionPrice, usePriceDirection } from '../usePriceDirection';

type PriceChangeProps = {
  changeValue: PriceText;
  changePercent?: PriceText;
  /** Draws the value on a fill of the direction's colour. */
  fillBackground?: boolean;
  /** Puts the arrow first. */
  rtl?: boolean;
  /** Size of the arrow, or of the dash for no change. */
  iconHeight?: number;
  iconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
};

const DASH = '–';
const DEFAULT_ICON = 15;
const VALUE_SIZE = 14;

/** The room that a change takes without its percentage. */
export const getChangeWidth = (changeValue: PriceText, iconHeight = DEFAULT_ICON): number =>
  getFigureWidth(valueFormatted(changeValue), VALUE_SIZE) + 2 * metrics.gridStep + iconHeight;

/** The change of a price. A sign, an arrow and a colour show its direction. */
export function PriceChange({
  changeValue,
  changePercent,
  fillBackground = true,
  rtl = false,
  iconHeight = 0,
  iconStyle,
  textStyle,
}: PriceChangeProps) {
  const styles = useThemeStyle(styleCreator);
  const { direction, color } = usePriceDirection(changeValue);
  if (!direction) return null;

  const isUnchanged = direction === DirectionPrice.NO_CHANGE;
  const isUp = direction === DirectionPrice.UP;
  const value = valueFormatted(changeValue);
  const percent = percentFormatted(changePercent);
  const size = iconHeight || DEFAULT_ICON;
  const gap = rtl ? styles.before : styles.after;

  const mark = isUnchanged ? (
    <Text isBold style={[styles.dash, gap, { color, fontSize: size }, iconStyle]}>
      {DASH}
    </Text>
  ) : (
    <View
      {...testIdProps(`${direction}-arrow`, { accessibilityLabel: `${direction}-arrow` })}
      accessible
      accessibilityRole="image"
      style={[gap, isUp ? styles.up : styles.down]}
    >
      <Icon color={color} name="Tavrin/arrow2" size={size} style={iconStyle} />
    </View>
  );

  return (
    <View style={styles.row}>
      {rtl && mark}
      {hasValue(changePercent) && (
        <Text
          isBold
          style={[styles.percent, { color }]}
          testId={isUnchanged ? value : 'symbol-percentage'}
        >
          {!isUnchanged && isSigned(percent) && (
            <Text isBold style={[isUp ? styles.plus : styles.minus, { color }]}>
              {isUp ? '+' : DASH}
            </Text>
          )}
          {percent}
        </Text>
      )}
      <Text
        isBold
        ellipsizeMode="clip"
        numberOfLines={1}
        style={[
          styles.value,
          fillBackground ? [styles.filled, { backgroundColor: color }] : { color },
          !isUnchanged && textStyle,
        ]}
        testId={isUnchanged ? value : 'symbol-value'}
      >
        {value}
      </Text>
      {!rtl && mark}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center' },
    percent: { marginRight: 0.75 * metrics.gridStep, fontSize: 12, lineHeight: 18 },
    plus: { fontSize: 10 },
    minus: { fontSize: 8 },
    value: { flexShrink: 1, fontSize: VALUE_SIZE, lineHeight: 18 },
    filled: {
      overflow: 'hidden',
      paddingHorizontal: 0.5 * metrics.gridStep,
      borderRadius: 3,
      color: colors.flashTagText,
    },
    after: { marginLeft: metrics.gridStep },
    before: { marginRight: metrics.gridStep },
    up: { transform: [{ rotate: '90deg' }] },
    down: { transform: [{ rotate: '-90deg' }] },
    dash: { width: 13, lineHeight: 18, textAlign: 'center' },
  });
