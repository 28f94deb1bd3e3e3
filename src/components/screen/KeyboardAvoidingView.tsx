import { useEffect, useState } from 'react';
import {
  KeyboardAvoidingView as NativeKeyboardAvoidingView,
  type KeyboardAvoidingViewProps as NativeProps,
  StyleSheet,
  useWindowDimensions,
} from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { isIOS } from '@/platform/device/device';
import { subscribeKeyboard } from '@/platform/device/keyboard';

export type KeyboardAvoidingViewProps = NativeProps & {
  /** The vertical offset on phones: how far below the top of the window its parent begins. */
  iosOffset?: number;
};

/** Keeps its content clear of the on-screen keyboard. */
export function KeyboardAvoidingView({ iosOffset = 88, ...rest }: KeyboardAvoidingViewProps) {
  const { isTablet } = useTabletContext();
  const isFloating = useFloatingKeyboard(isIOS && isTablet);

  return (
    <NativeKeyboardAvoidingView
      // Android too: a window that reaches from edge to edge is not resized for the keyboard.
      behavior="padding"
      contentContainerStyle={styles.moved}
      enabled={!isFloating}
      keyboardVerticalOffset={isTablet ? 0 : iosOffset}
      {...rest}
    />
  );
}

/** An iPad's keyboard can float over the window, and then covers no edge. */
function useFloatingKeyboard(canFloat: boolean) {
  const { width } = useWindowDimensions();
  const [keyboardWidth, setKeyboardWidth] = useState<number>();

  useEffect(() => {
    if (!canFloat) return undefined;
    return subscribeKeyboard('keyboardWillChangeFrame', (event) => {
      // The keyboard of another app in split view also sends its events here.
      if (event.isEventFromThisApp === false) return;
      if (event.endCoordinates) setKeyboardWidth(event.endCoordinates.width);
    });
  }, [canFloat]);

  return canFloat && keyboardWidth !== undefined && keyboardWidth < width;
}

const styles = StyleSheet.create({
  // "position" moves the content in a view of its own, which would otherwise have no height.
  moved: { flex: 1, pointerEvents: 'box-none' },
});
