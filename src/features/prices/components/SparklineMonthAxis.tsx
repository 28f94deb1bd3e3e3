import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { useNow } from '@/hooks/useNow';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { getMonthNames } from '@/utils/dates';

/** The months up to the present one, oldest first. */
export function getMonthLabels(monthAmount: number, today: Date): string[] {
  const names = getMonthNames();
  return Array.from(
    { length: monthAmount },
    (_, index) => names[(today.getMonth() + 1 + 12 - monthAmount + index) % 12] ?? '',
  );
}

/** The line ends today and not at the end of a month, so the names are moved accordingly. */
function getAlignment(day: number) {
  if (day < 10) return 'right';
  return day < 20 ? 'center' : 'left';
}

export function SparklineMonthAxis({ monthAmount }: { monthAmount: number }) {
  const styles = useThemeStyle(styleCreator);
  const today = new Date(useNow('day'));

  return (
    <View style={styles.axis}>
      {getMonthLabels(monthAmount, today).map((month) => (
        <Text key={month} style={[styles.month, { textAlign: getAlignment(today.getDate()) }]}>
          {month}
        </Text>
      ))}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    axis: {
      flexDirection: 'row',
      borderTopWidth: 1,
      borderTopColor: 'rgba(0,0,0,0.1)',
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
    },
    month: {
      flex: 1,
      height: 4 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      fontSize: 12,
      lineHeight: 4 * metrics.gridStep,
      color: colors.lightGray,
    },
  });
