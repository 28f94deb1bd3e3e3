import { useRef } from 'react';
import {
  type LayoutChangeEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { tName } from '@/i18n/t';
import { choiceKeys } from '@/platform/accessibility/choiceKeys';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { RadioButton } from '../inputs/RadioButton';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type Option = {
  /** Identifies the option, and is what a screen reader says, in the user's language. */
  label: string;
  /** Shown in place of `label`. */
  displayLabel?: string;
};

export type OptionsListProps<Item extends Option> = {
  /** Shown in the order of the list or record. */
  Options: readonly Item[] | Readonly<Record<string, Item>>;
  value?: Option | null;
  /** Called for a press on any row, the selected one included. */
  onChangeItem: (option: Item) => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

const ROWS_ABOVE_CHOICE = 2;

/**
 * A scrolling list of single choices that opens at the chosen one; its owner holds the selection.
 */
export function OptionsList<Item extends Option>({
  Options,
  value,
  onChangeItem,
  contentContainerStyle,
}: OptionsListProps<Item>) {
  const styles = useThemeStyle(styleCreator);
  const list = useRef<ScrollView>(null);
  const isPlaced = useRef(false);

  const showChoice = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (isPlaced.current || layout.height === 0) return;
    isPlaced.current = true;
    const y = Math.max(0, layout.y - ROWS_ABOVE_CHOICE * layout.height);
    list.current?.scrollTo({ y, animated: false });
  };

  const options = Object.values(Options);
  const chosen = options.find(({ label }) => label === value?.label);

  return (
    <ScrollView
      accessibilityRole="radiogroup"
      contentContainerStyle={contentContainerStyle}
      ref={list}
    >
      {options.map((option) => {
        const isSelected = option === chosen;
        const select = () => {
          isPlaced.current = true;
          onChangeItem(option);
        };
        return (
          <PressArea
            key={option.label}
            {...testIdProps(`item-a-${option.label}`, {
              accessibilityLabel: tName(option.label),
              selected: isSelected,
              checked: isSelected,
            })}
            {...choiceKeys(option === (chosen ?? options[0]))}
            accessibilityRole="radio"
            onLayout={isSelected ? showChoice : undefined}
            onPress={select}
            style={styles.row}
          >
            <RadioButton isAccessible={false} isSelected={isSelected} onPress={select} />
            <Text style={styles.label} type="header">
              {option.displayLabel ?? tName(option.label)}
            </Text>
          </PressArea>
        );
      })}
    </ScrollView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 2 * metrics.gridStep,
      minHeight: 7 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingVertical: metrics.gridStep,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    label: { flex: 1, fontSize: 16 },
  });
