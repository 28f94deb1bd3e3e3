import { StyleSheet } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Checkbox } from '../../inputs/Checkbox';
import { HighlightableText, type HighlightableTextProps } from '../../text/HighlightableText';
import { PressArea } from '../../touch/PressArea';
import { markStyle } from './rowParts';

export type HighlightedCheckboxItemProps = Omit<HighlightableTextProps, 'children' | 'testId'> & {
  text: string;
  isChecked?: boolean;
  onClick?: () => void;
  testId?: string;
};

/** A box with its label, for lists that are searched. */
export function HighlightedCheckboxItem({
  text,
  isChecked = false,
  onClick = () => {},
  testId,
  ...rest
}: HighlightedCheckboxItemProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <PressArea
      {...testIdProps(testId, { checked: isChecked, accessibilityLabel: text })}
      accessible
      accessibilityRole="checkbox"
      onPress={onClick}
      style={styles.row}
    >
      <Checkbox
        accessible={false}
        selection={isChecked ? 'selected' : 'unselected'}
        style={markStyle}
      />
      <HighlightableText
        {...rest}
        accessible={false}
        importantForAccessibility="no"
        style={[styles.label, rest.style]}
      >
        {text}
      </HighlightableText>
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 48,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    label: { flexShrink: 1, marginRight: metrics.gridStep, fontSize: 16, color: colors.headText },
  });
