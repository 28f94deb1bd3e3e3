import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { useNoticeFloor } from '../notices/noticeFloor';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type FilterBottomButtonProps = {
  title?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Shows two buttons in place of one; these need `btn1Press`. */
  showMultipleBtn?: boolean;
  btn1Text?: string;
  btn1Press?: () => void;
  btn1Disabled?: boolean;
  btn2Text?: string;
  btn2Press?: () => void;
  btn2Disabled?: boolean;
};

/** The action bar at the foot of filter and selection sheets. */
export function FilterBottomButton({
  title = '',
  onPress,
  disabled = false,
  showMultipleBtn = false,
  btn1Text,
  btn1Press,
  btn1Disabled = false,
  btn2Text,
  btn2Press,
  btn2Disabled = false,
}: FilterBottomButtonProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const onLayout = useNoticeFloor();

  if (showMultipleBtn) {
    return (
      <SafeAreaView edges={EDGES} importantForAccessibility="no" onLayout={onLayout}>
        {btn1Press && (
          <View style={styles.pair}>
            <PressArea
              {...testIdProps('delete-btn', { disabled: btn1Disabled })}
              accessibilityRole="button"
              disabled={btn1Disabled}
              onPress={btn1Press}
              style={[styles.half, styles.first, btn1Disabled && styles.dimmed]}
            >
              <Text numberOfLines={1} style={styles.firstText}>
                {btn1Text}
              </Text>
            </PressArea>
            <PressArea
              {...testIdProps('apply-btn', { disabled: btn2Disabled })}
              accessibilityRole="button"
              disabled={btn2Disabled}
              onPress={btn2Press}
              style={[styles.half, styles.second, btn2Disabled && styles.dimmed]}
            >
              <Text numberOfLines={1} style={styles.secondText}>
                {btn2Text}
              </Text>
            </PressArea>
          </View>
        )}
      </SafeAreaView>
    );
  }

  return (
    <SafeAreaView edges={EDGES} onLayout={onLayout} style={styles.bar}>
      {!isIOS && (
        <LinearGradient
          colors={[colors.shadow0, disabled ? colors.background : colors.shadow1]}
          pointerEvents="none"
          style={styles.shadow}
        />
      )}
      <PressArea
        accessible
        accessibilityLabel={title}
        accessibilityRole="button"
        accessibilityState={{ disabled }}
        disabled={disabled}
        onPress={onPress}
        style={[styles.single, disabled && styles.disabledSingle]}
      >
        <Text
          style={[styles.singleText, disabled && styles.disabledText]}
          testId={`${title}-btn`}
          textImportantForAccessibility="no"
        >
          {title}
        </Text>
      </PressArea>
    </SafeAreaView>
  );
}

const EDGES = ['bottom', 'left', 'right'] as const;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    bar: { backgroundColor: colors.panel },
    shadow: { position: 'absolute', top: -7, width: '100%', height: 7 },
    single: {
      alignItems: 'center',
      width: '100%',
      height: 49,
      paddingTop: 16,
      backgroundColor: colors.panel,
      ...(isIOS && { boxShadow: `0 -5px 3px ${colors.shadow1}` }),
    },
    disabledSingle: { boxShadow: 'none' },
    singleText: { fontSize: 18, lineHeight: 18, color: colors.headText },
    disabledText: { color: colors.fadeText },

    pair: {
      flexDirection: 'row',
      marginHorizontal: metrics.gridStep,
      marginBottom: metrics.gridStep,
      paddingHorizontal: metrics.gridStep,
      paddingVertical: 16,
    },
    half: {
      alignItems: 'center',
      justifyContent: 'center',
      height: 50,
      borderWidth: 2,
      borderRadius: 4,
      borderColor: colors.accent,
    },
    first: { flex: 6, marginRight: metrics.gridStep, paddingHorizontal: metrics.gridStep / 2 },
    firstText: { fontSize: 16, color: colors.accent },
    second: { flex: 4, backgroundColor: colors.accent },
    secondText: { fontSize: 16, color: colors.flashTagText },
    dimmed: { opacity: 0.5 },
  });
