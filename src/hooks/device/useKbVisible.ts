import { useLayoutEffect, useState } from 'react';
import { Keyboard } from 'react-native';

import { isIOS } from '@/platform/device/device';

const HIDDEN = { visible: false, keyboardHeight: 0 };
const [SHOW, HIDE] = isIOS
  ? (['keyboardWillShow', 'keyboardWillHide'] as const)
  : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Whether the on-screen keyboard is shown, and its height. */
export function useKbVisible() {
  const [keyboard, setKeyboard] = useState(HIDDEN);

  useLayoutEffect(() => {
    const subscriptions = [
      Keyboard.addListener(SHOW, ({ endCoordinates }) =>
        setKeyboard({ visible: true, keyboardHeight: endCoordinates.height }),
      ),
      Keyboard.addListener(HIDE, () => setKeyboard(HIDDEN)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  return keyboard;
}
