import { NavigationContext } from '@react-navigation/native';
import { createContext, use, useSyncExternalStore } from 'react';

/**
 * Whether the screen around a navigator that stands apart has the focus. That navigator's own
 * screens cannot tell: they keep theirs when the user goes to another tab of the app.
 */
export const OuterFocusContext = createContext(true);

/** The value for a navigator apart, from its place in the one around it. */
export function useFocusAround(): boolean {
  const isOuterFocused = use(OuterFocusContext);
  const navigation = use(NavigationContext);

  const subscribe = (listener: () => void) => {
    const ends = (['focus', 'blur'] as const).map((event) =>
      navigation?.addListener(event, listener),
    );
    return () => ends.forEach((end) => end?.());
  };
  // A sheet lies above all screens.
  const isFocused = useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
  return isOuterFocused && isFocused;
}
