import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { useNoticeFloor } from '../notices/noticeFloor';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type SheetBottomButtonProps = {
  title: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Puts a back button beside the other one. */
  withCancelButton?: boolean;
  /** Called by the back button. */
  onCloseBottomSheet?: () => void;
};

/** The action at the bottom of a sheet. */
export function SheetBottomButton({
  title,
  onPress,
  disabled = false,
  withCancelButton = false,
  onCloseBottomSheet,
}: SheetBottomButtonProps) {
  const styles = useThemeStyle(styleCreator);
  const palette = useAppColors();
  const insets = useSafeAreaInsets();
  const onLayout = useNoticeFloor();
  const label = title.toUpperCase();

  return (
    <View onLayout={onLayout} style={{ paddingBottom: insets.bottom }}>
      {!isIOS && (
        <LinearGradient
          colors={[palette.shadow0, disabled ? palette.fadeLine : palette.shadow1]}
          pointerEvents="none"
          style={[styles.fade, { bottom: insets.bottom + FADE_BOTTOM }]}
        />
      )}
      <View style={styles.area}>
        {withCancelButton && (
          <PressArea
            {...testIdProps('sheet-back-button', { accessibilityLabel: 'BACK' })}
            accessibilityRole="button"
            onPress={onCloseBottomSheet}
            style={[styles.button, styles.half, styles.outlined]}
          >
            <Text isBold accessible={false} style={styles.text} brandColor="headText">
              {t('common.back')}
            </Text>
          </PressArea>
        )}
        <PressArea
          {...testIdProps('sheet-bottom-button', { accessibilityLabel: label, disabled })}
          accessibilityRole="button"
          disabled={disabled}
          onPress={onPress}
          style={[
            styles.button,
            withCancelButton ? styles.half : styles.whole,
            styles.filled,
            disabled && styles.disabled,
          ]}
        >
          <Text isBold accessible={false} color={palette.flashTagText} style={styles.text}>
            {label}
          </Text>
        </PressArea>
      </View>
    </View>
  );
}

const FADE_BOTTOM = 49;

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    fade: { position: 'absolute', right: 0, left: 0, height: 7 },
    area: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
      width: '100%',
      height: 60,
      backgroundColor: palette.panel,
      boxShadow: `0 -4px 4px ${palette.shadow1}`,
    },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 2,
      borderRadius: metrics.gridStep / 2,
    },
    half: { width: '45%', height: 55 },
    whole: { width: '90%', height: 49 },
    outlined: { borderColor: palette.border2 },
    filled: { borderColor: palette.accent, backgroundColor: palette.accent },
    disabled: { opacity: 0.5 },
    text: { textTransform: 'uppercase' },
  });
