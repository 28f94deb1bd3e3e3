/*
 * Draws records as a small fixed table that shows the leading columns for which there is room. The
 * measured width and the text size decide how many headers are kept, and the header row and all
 * record rows use that same selection. Each record row ends in an icon, for which the header
 * leaves space.
 */
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import { useAppColors } from '@/hooks/useAppColors';
import { useOwnWidth } from '@/hooks/useOwnWidth';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { scaleToText } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { list, text } from '@/utils/shape';

type StructuredHeardsMiniGridProps = {
  headers: readonly { headerName: string; field: string }[];
  data: readonly StructuredHeardRecord[];
};

/** At the usual text size. A code that is cut off could be that of another price or company. */
const NARROWEST_COLUMN = 80;

/**
 * `flat` lets single values and lists take the same path: "a" stays "a", and ["a", "b"] becomes
 * "a, b". Where the reader gives nothing, the cell is empty.
 */
const toCellText = (value: unknown) => list(text).read([value].flat())?.join(', ');

/** A picture of the table, with as many columns of equal width as can be read. */
export function StructuredHeardsMiniGrid({ headers, data }: StructuredHeardsMiniGridProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const { width, style, onLayout } = useOwnWidth();
  // At a width of 390 and unscaled text, 390 / 80 = 4.875 gives four columns. Larger text gives
  // fewer. A width of 0 would give none, so one column is always kept.
  const shown = headers.slice(0, Math.max(1, Math.floor(width / scaleToText(NARROWEST_COLUMN))));

  return (
    <View onLayout={onLayout} style={style}>
      <View style={[styles.row, styles.header]}>
        {shown.map(({ field, headerName }) => (
          <Text
            key={field}
            isBold
            brandColor="label"
            numberOfLines={1}
            style={styles.cell}
            type="small"
          >
            {headerName}
          </Text>
        ))}
      </View>
      {data.map((record) => (
        <View key={record.id} style={styles.row}>
          {shown.map(({ field }) => (
            <Text key={field} numberOfLines={1} style={styles.cell}>
              {toCellText(record[field])}
            </Text>
          ))}
          <Icon
            accessibilityLabel="actions"
            color={colors.fadeText}
            name="Tavrin/context_fill_icon"
            size={ICON_SIZE}
            testId="actions"
          />
        </View>
      ))}
    </View>
  );
}

/**
 * Also used by the header style below, which has to change with it.
 */
const ICON_SIZE = 20;
const gap = metrics.gridStep;

/**
 * The header has no icon, so its right padding makes up for it: the row's own padding, the icon
 * and the gap before it. Without this its cells would be wider than those below and the columns
 * would not line up.
 */
const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap,
      height: 35,
      paddingHorizontal: gap,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderColor: colors.fadeLine,
    },
    header: { paddingRight: ICON_SIZE + 2 * gap, borderBottomWidth: 1 },
    cell: { flex: 1 },
  });
