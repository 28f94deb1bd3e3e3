import { useState } from 'react';

export type AccessibilitySlot = {
  isScreenReaderEnabled: boolean;
  setIsScreenReaderEnabled: (isEnabled: boolean) => void;
};

export const accessibilitySlot = {
  getDefaultParams: (): AccessibilitySlot => ({
    isScreenReaderEnabled: false,
    setIsScreenReaderEnabled: () => {},
  }),
  useContextParams(): AccessibilitySlot {
    const [isScreenReaderEnabled, setIsScreenReaderEnabled] = useState(false);
    return { isScreenReaderEnabled, setIsScreenReaderEnabled };
  },
};
