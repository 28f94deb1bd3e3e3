import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { RadioButton } from '../inputs/RadioButton';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

type PreviewOptionProps = {
  label: string;
  isSelected: boolean;
  onSelect: () => void;
  /** Leaves out the line below. */
  isLast?: boolean;
  testId: string;
  /** A sample of the choice. It cannot be pressed, and screen readers skip it. */
  children?: ReactNode;
};

/** One way to show a list, with a sample of it. */
export function PreviewOption({
  label,
  isSelected,
  onSelect,
  isLast = false,
  testId,
  children,
}: PreviewOptionProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <View style={[styles.option, !isLast && styles.line]}>
      <View aria-hidden pointerEvents="none">
        {Boolean(children) && <View style={styles.preview}>{children}</View>}
      </View>
      <PressArea
        {...testIdProps(testId, {
          accessibilityLabel: label,
          selected: isSelected,
          checked: isSelected,
        })}
        accessibilityRole="radio"
        onPress={onSelect}
        style={StyleSheet.absoluteFill}
      >
        <View style={styles.head}>
          <RadioButton isAccessible={false} isSelected={isSelected} onPress={onSelect} />
          <Text brandColor="headText" type="header">
            {label}
          </Text>
        </View>
      </PressArea>
    </View>
  );
}

const HEAD_HEIGHT = 56;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    option: { paddingTop: HEAD_HEIGHT, paddingHorizontal: 2 * metrics.gridStep },
    line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.fadeLine },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 1.5 * metrics.gridStep,
      height: HEAD_HEIGHT,
      paddingHorizontal: 2 * metrics.gridStep,
    },
    preview: {
      marginBottom: 2 * metrics.gridStep,
      padding: metrics.gridStep,
      borderRadius: 1.5 * metrics.gridStep,
      backgroundColor: colors.background,
    },
  });
