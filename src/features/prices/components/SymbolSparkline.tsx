import { useId, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Polygon, Polyline, Stop } from 'react-native-svg';

import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { useNow } from '@/hooks/useNow';
import { getMonthsBefore, type HistoryPoint } from '@/records/prices/symbolHistory';
import { getCalendarDay } from '@/utils/readDate';

import { makePolylineData } from '../makePolylineData';
import { SparklineMonthAxis } from './SparklineMonthAxis';

export type SymbolSparklineProps = {
  /** Oldest first. */
  chartData?: readonly HistoryPoint[];
  /** The symbol's code. */
  id: string;
  style?: StyleProp<ViewStyle>;
  /** Follows the trend unless given. */
  color?: string;
  /** Pixels left free at the bottom. */
  elevation?: number;
  /** Names the months under the line. */
  isTimeLine?: boolean;
};

const noPoints: readonly HistoryPoint[] = [];
const MONTHS = AppConstants.MONTH_AMOUNT_FOR_DIAGRAM_CHART_VIEW_TABLET;
/** A narrower line would be a scribble, as beside a long price on a phone. */
const MIN_WIDTH = 30;

/** A small line with the recent history of a price. */
export function SymbolSparkline({
  chartData = noPoints,
  id,
  style,
  color,
  elevation = 0,
  isTimeLine = false,
}: SymbolSparklineProps) {
  const colors = useAppColors();
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  // A symbol can be on a screen twice, and its gradient needs a unique id.
  const gradientId = `${id}${useId()}`.replace(/[^\w-]/g, '');

  const today = useNow('day');
  const period = isTimeLine
    ? { from: getMonthsBefore(today, MONTHS), to: getCalendarDay(today) }
    : undefined;
  const line =
    width >= MIN_WIDTH && height > 2
      ? makePolylineData(chartData, width - 2, height - 2, period)
      : undefined;
  const stroke = color ?? (line?.isTrendUp ? colors.long : colors.accent);

  return (
    <>
      <View
        onLayout={({ nativeEvent: { layout } }) =>
          setSize({ width: layout.width, height: layout.height - elevation })
        }
        pointerEvents="none"
        style={[styles.surface, style]}
        testID="sparkline"
      >
        <Svg height={Math.max(0, height)} width={width}>
          <Defs>
            <LinearGradient
              gradientUnits="userSpaceOnUse"
              id={gradientId}
              x1={0}
              x2={0}
              y1={0}
              y2={height}
            >
              <Stop offset="0%" stopColor={stroke} stopOpacity={0.2} />
              <Stop offset="50%" stopColor={stroke} stopOpacity={0.1} />
              <Stop offset="100%" stopColor={colors.snackFill2} stopOpacity={0.01} />
            </LinearGradient>
          </Defs>
          {line && (
            <>
              <Polyline fill="none" points={line.polyline} stroke={stroke} strokeWidth={1} />
              <Polygon fill={`url(#${gradientId})`} points={line.polygon} />
            </>
          )}
        </Svg>
      </View>
      {isTimeLine && <SparklineMonthAxis monthAmount={MONTHS} />}
    </>
  );
}

const styles = StyleSheet.create({ surface: { overflow: 'hidden' } });
