import { StyleSheet, View } from 'react-native';

import { RadioButton } from '@/components/inputs/RadioButton';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type OptionRowProps = {
  testId: string;
  title: string;
  /** Text below the title. */
  comment?: string;
  isSelected: boolean;
  onPress: () => void;
  /** The title, unless given. */
  spokenLabel?: string;
  spokenValue?: string;
};

/** One of the values that a setting can take. */
export function OptionRow({
  testId,
  title,
  comment,
  isSelected,
  onPress,
  spokenLabel = title,
  spokenValue,
}: OptionRowProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <PressArea
      {...testIdProps(testId, {
        selected: isSelected,
        checked: isSelected,
        accessibilityLabel: spokenLabel,
      })}
      accessibilityRole="radio"
      accessibilityValue={{ text: spokenValue }}
      onPress={onPress}
      style={styles.row}
    >
      <RadioButton isAccessible={false} isSelected={isSelected} onPress={onPress} />
      <View style={styles.texts}>
        <Text type="header">{title}</Text>
        {!!comment && <Text brandColor="label">{comment}</Text>}
      </View>
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      gap: 2 * metrics.gridStep,
      padding: 2 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
    texts: { flex: 1, justifyContent: 'center', gap: metrics.gridStep / 2 },
  });
