import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { cellKeys } from '@/platform/accessibility/choiceKeys';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type CalendarCell = {
  key: string | number;
  label: string;
  /** Read out in place of the label. */
  spokenLabel?: string;
  isSelected: boolean;
  /** The day, month or year of today. */
  isCurrent: boolean;
  isDisabled: boolean;
  onPress: () => void;
};

export type CalendarGridProps = {
  columns: number;
  cellHeight: number;
  /** Null leaves a gap. */
  cells: readonly (CalendarCell | null)[];
};

/** The days, months or years that a calendar offers. */
export function CalendarGrid({ columns, cellHeight, cells }: CalendarGridProps) {
  const styles = useThemeStyle(styleCreator);
  const cellStyle = { width: `${100 / columns}%`, height: cellHeight } as const;
  const isRound = columns === 7;
  const offered = cells.filter((cell) => cell !== null && !cell.isDisabled);
  const stop =
    offered.find((cell) => cell?.isSelected) ??
    offered.find((cell) => cell?.isCurrent) ??
    offered[0];

  return (
    <View role="group" style={styles.grid}>
      {cells.map((cell, index) =>
        cell === null ? (
          <View key={`gap-${index}`} style={cellStyle} />
        ) : (
          <PressArea
            key={cell.key}
            {...cellKeys(cell === stop, columns)}
            accessibilityLabel={cell.spokenLabel ?? cell.label}
            accessibilityRole="button"
            accessibilityState={{ selected: cell.isSelected, disabled: cell.isDisabled }}
            disabled={cell.isDisabled}
            onPress={cell.onPress}
            style={[styles.cell, cellStyle]}
          >
            <View
              style={[
                styles.mark,
                isRound ? styles.roundMark : styles.wideMark,
                cell.isSelected && styles.selectedMark,
              ]}
            >
              <Text
                accessible={false}
                importantForAccessibility="no"
                style={[
                  styles.label,
                  cell.isCurrent && styles.current,
                  cell.isDisabled && styles.disabled,
                  cell.isSelected && styles.selected,
                ]}
              >
                {cell.label}
              </Text>
            </View>
          </PressArea>
        ),
      )}
    </View>
  );
}

const MARK_SIZE = 40;

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap' },
    cell: { alignItems: 'center', justifyContent: 'center' },
    mark: { alignItems: 'center', justifyContent: 'center', height: MARK_SIZE },
    roundMark: { width: MARK_SIZE, borderRadius: MARK_SIZE / 2 },
    wideMark: { width: '90%', borderRadius: MARK_SIZE / 2 },
    selectedMark: { backgroundColor: palette.link },
    label: { fontSize: 16, color: palette.calendarText },
    current: { fontFamily: fonts.bold, color: palette.link },
    disabled: { color: palette.fadeText, opacity: 0.5 },
    selected: { fontFamily: fonts.bold, color: palette.panel, opacity: 1 },
  });
