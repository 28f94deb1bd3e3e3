import {
  type AccessibilityRole,
  type AccessibilityValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { Loader } from '../feedback/Loader';
import { Icon, type IconName } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type OverlayItemRowProps = {
  /** What stands at the right: a value, an icon or a small spinner. */
  type?: 'text' | 'image' | 'loader';
  leftText?: string;
  leftStyle?: StyleProp<TextStyle>;
  /** Colour of the left text and, unless it has its own, of the icon. */
  color?: string;
  rightText?: string;
  rightStyle?: StyleProp<TextStyle>;
  /** The icon of type "image". */
  name?: IconName;
  rightIconColor?: string;
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testId?: string | number;
  accessibilityLabel?: string;
  accessibilityValue?: AccessibilityValue;
  accessibilityRole?: AccessibilityRole;
  /** Tells the screen reader's user that a press switches something on or off. */
  isToggleAction?: boolean;
};

/** The row of overlays and sheets. */
export function OverlayItemRow({
  type = 'text',
  leftText,
  leftStyle,
  color,
  rightText,
  rightStyle,
  name = 'Tavrin/pause',
  rightIconColor = color,
  onPress,
  disabled,
  style,
  testId,
  accessibilityLabel,
  accessibilityValue,
  accessibilityRole = 'button',
  isToggleAction = false,
}: OverlayItemRowProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const isLoading = type === 'loader';

  const hint = isToggleAction
    ? AppConstants.DOUBLE_TAP_TO_TOGGLE
    : AppConstants.DOUBLE_TAP_TO_ACTIVATE;
  const action = { name: 'activate', label: isToggleAction ? 'toggle' : 'activate' };
  const pressHelp = isIOS ? { accessibilityHint: hint } : { accessibilityActions: [action] };

  return (
    <PressArea
      {...testIdProps(String(testId), {
        accessibilityLabel: isLoading ? 'loading' : accessibilityLabel,
      })}
      {...(accessibilityRole === 'button' && pressHelp)}
      // VoiceOver goes on reading the old label unless the row is a new one.
      key={isIOS && isLoading ? 'overlay-item-row-refresh' : 'overlay-item-row'}
      accessibilityRole={accessibilityRole}
      accessibilityValue={isLoading ? { text: '' } : accessibilityValue}
      disabled={disabled}
      onAccessibilityAction={() => onPress?.()}
      onPress={onPress}
      style={[styles.row, style]}
    >
      <Text color={color} style={[styles.leftText, leftStyle]}>
        {leftText}
      </Text>
      {type === 'text' && <Text style={[styles.rightText, rightStyle]}>{rightText}</Text>}
      {type === 'image' && <Icon color={rightIconColor ?? colors.headText} name={name} size={20} />}
      {isLoading && <Loader size={16} />}
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 2 * metrics.gridStep,
      minHeight: 48,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    leftText: { flexShrink: 1, fontSize: 16 },
    rightText: { color: colors.bodyText },
  });
