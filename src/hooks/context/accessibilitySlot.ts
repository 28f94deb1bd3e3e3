import { useEffect, useState } from 'react';

import {
  isScreenReaderEnabled as askDevice,
  subscribeScreenReader,
} from '@/platform/accessibility/screenReader';

export type AccessibilitySlot = {
  isScreenReaderEnabled: boolean;
  setIsScreenReaderEnabled: (isEnabled: boolean) => void;
};

/**
 * Asks the device once for the whole app, since a screen has dozens of components that need the
 * answer.
 */
function useScreenReaderState(): AccessibilitySlot {
  const [isScreenReaderEnabled, setIsScreenReaderEnabled] = useState(false);

  useEffect(() => {
    void askDevice().then(setIsScreenReaderEnabled);
    return subscribeScreenReader(setIsScreenReaderEnabled);
  }, []);

  return { isScreenReaderEnabled, setIsScreenReaderEnabled };
}

export const accessibilitySlot = {
  getDefaultParams: (): AccessibilitySlot => ({
    isScreenReaderEnabled: false,
    setIsScreenReaderEnabled: () => {},
  }),
  useContextParams: useScreenReaderState,
};
