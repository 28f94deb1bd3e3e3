import { useEffect, useState } from 'react';
import {
  KeyboardAvoidingView as NativeKeyboardAvoidingView,
  type KeyboardAvoidingViewProps as NativeProps,
  useWindowDimensions,
} from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { isIOS } from '@/platform/device/device';
import { subscribeKeyboard } from '@/platform/device/keyboard';

export type KeyboardAvoidingViewProps = NativeProps & {
  /** The vertical offset on iPhones. */
  iosOffset?: number;
};

/** Keeps its content clear of the on-screen keyboard. */
export function KeyboardAvoidingView({ iosOffset = 88, ...rest }: KeyboardAvoidingViewProps) {
  const { isTablet } = useTabletContext();
  const isFloating = useFloatingKeyboard(isIOS && isTablet);

  return (
    <NativeKeyboardAvoidingView
      behavior={isIOS ? 'padding' : undefined}
      enabled={!isFloating}
      keyboardVerticalOffset={isIOS && !isTablet ? iosOffset : 0}
      {...rest}
    />
  );
}

/** An iPad's keyboard can float over the window, which then has no edge to keep clear of. */
function useFloatingKeyboard(canFloat: boolean) {
  const { width } = useWindowDimensions();
  const [keyboardWidth, setKeyboardWidth] = useState<number>();

  useEffect(() => {
    if (!canFloat) return undefined;
    return subscribeKeyboard('keyboardWillChangeFrame', (event) => {
      // The keyboard of another app beside this one sends its frames here, too.
      if (event.isEventFromThisApp === false) return;
      if (event.endCoordinates) setKeyboardWidth(event.endCoordinates.width);
    });
  }, [canFloat]);

  return canFloat && keyboardWidth !== undefined && keyboardWidth < width;
}
