import { AccessibilityInfo, type HostInstance } from 'react-native';

/** A mounted native element, as a ref holds it. */
export type FocusTarget = HostInstance;

export const isScreenReaderEnabled = (): Promise<boolean> =>
  AccessibilityInfo.isScreenReaderEnabled();

/** Tells each time a screen reader is switched on or off; gives the unsubscribe function. */
export function subscribeScreenReader(listener: (isEnabled: boolean) => void): () => void {
  const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener);
  return () => subscription.remove();
}

/** Moves the screen reader's focus to the element. */
export function focusScreenReader(target: FocusTarget): void {
  AccessibilityInfo.sendAccessibilityEvent(target, 'focus');
}

/** Has the screen reader read a text, after what it is saying now. */
export const announce = (text: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
