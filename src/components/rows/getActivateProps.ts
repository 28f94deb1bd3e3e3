import type { AccessibilityProps } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { isIOS } from '@/platform/device/device';

/** How a screen reader offers a row's press: iOS by a hint, Android by a named action. */
export const getActivateProps = (
  onPress: (() => void) | undefined,
  {
    label = 'open',
    hint = AppConstants.DOUBLE_TAP_TO_OPEN,
  }: { label?: string; hint?: string } = {},
): AccessibilityProps =>
  isIOS
    ? { accessibilityHint: hint }
    : {
        accessibilityActions: [{ name: 'activate', label }],
        onAccessibilityAction: ({ nativeEvent }) => {
          if (nativeEvent.actionName === 'activate') onPress?.();
        },
      };
