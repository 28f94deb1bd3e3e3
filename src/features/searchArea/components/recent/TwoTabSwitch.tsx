import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { platformName } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type SwitchTab = { text: string; testId: string; isActive: boolean; onPress: () => void };

/** Two buttons side by side, of which one is chosen. */
export function TwoTabSwitch({ left, right }: { left: SwitchTab; right: SwitchTab }) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View role={platformName === 'web' ? 'tablist' : undefined} style={styles.row}>
      {[left, right].map(({ text, testId, isActive, onPress }, index) => (
        <PressArea
          {...testIdProps(testId)}
          key={testId}
          accessibilityLabel={text}
          accessibilityRole="tab"
          accessibilityState={{ selected: isActive }}
          accessibilityValue={{ text: `${index + 1} of 2` }}
          onPress={onPress}
          style={[styles.tab, index === 0 ? styles.left : styles.right, isActive && styles.active]}
        >
          <Text brandColor={isActive ? 'headText' : 'fadeText'} style={styles.text}>
            {text}
          </Text>
        </PressArea>
      ))}
    </View>
  );
}

const RADIUS = metrics.gridStep / 2;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 2 },
    tab: {
      alignItems: 'center',
      minWidth: 80,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingVertical: metrics.gridStep,
      borderWidth: 1,
      borderColor: colors.fadeLine,
      backgroundColor: colors.fill,
    },
    left: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
    right: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
    active: { borderColor: colors.label, backgroundColor: colors.fadeLine },
    text: { fontSize: 14 },
  });
