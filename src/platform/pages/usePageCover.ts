import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';

import { subscribeBackButton } from '../device/backButton';

/**
 * While something inside a page covers it, such as a dialog, the back button closes that first.
 * Returns the function that sets whether the page is covered.
 */
export function usePageCover(close: () => void, onCover?: (isCovered: boolean) => void) {
  const [isCovered, setIsCovered] = useState(false);
  const screen = useContext(NavigationContext);

  const handleBack = useEffectEvent(() => {
    // Other tabs stay mounted, but must not react.
    if (screen && !screen.isFocused()) return false;
    close();
    return true;
  });
  useEffect(() => (isCovered ? subscribeBackButton(() => handleBack()) : undefined), [isCovered]);

  const tell = useEffectEvent((value: boolean) => onCover?.(value));
  useEffect(() => {
    if (!isCovered) return undefined;
    tell(true);
    return () => tell(false);
  }, [isCovered]);

  return setIsCovered;
}
