import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { getActivateProps } from '@/components/rows/getActivateProps';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { isIOS, platformName } from '@/platform/device/device';
import type { ColorKey } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type SupportInfoRowProps = {
  testId?: string;
  left: string;
  /** Moves to a line of its own if there is no space beside `left`. */
  right: string;
  leftColor?: ColorKey;
  /** Makes the row a button. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

export function SupportInfoRow({
  testId,
  left,
  right,
  leftColor = 'bodyText',
  onPress,
  style,
}: SupportInfoRowProps) {
  const spoken = {
    accessible: true,
    // VoiceOver reads each hyphen of a telephone number as "minus".
    accessibilityLabel: isIOS ? left.replaceAll('-', '') : left,
    accessibilityValue: { text: right },
  };
  const row = {
    testID: testId,
    style: [styles.row, style],
    children: (
      <>
        <Text brandColor={leftColor} style={styles.left}>
          {left}
        </Text>
        <Text brandColor="fadeText" style={styles.right}>
          {right}
        </Text>
      </>
    ),
  };

  if (onPress) {
    return (
      <PressArea
        {...row}
        {...spoken}
        {...getActivateProps(onPress)}
        accessibilityRole="button"
        onPress={onPress}
      />
    );
  }
  // In a browser, screen readers read plain texts by themselves.
  return (
    <View {...row} {...(platformName !== 'web' && { ...spoken, accessibilityRole: 'text' })} />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    columnGap: 2 * metrics.gridStep,
    minHeight: 36,
  },
  left: { fontSize: 16 },
  right: { flexGrow: 1, fontSize: 16, textAlign: 'right' },
});
