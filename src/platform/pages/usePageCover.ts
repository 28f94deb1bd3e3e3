import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';

import { subscribeBackButton } from '../device/backButton';

/**
 * While something lies over a page, such as a dialog, the back button closes that first. Returns
 * the function that takes the page's word for it.
 */
export function usePageCover(close: () => void) {
  const [isCovered, setIsCovered] = useState(false);
  const screen = useContext(NavigationContext);

  const handleBack = useEffectEvent(() => {
    // A tab that is not in front stays mounted.
    if (screen && !screen.isFocused()) return false;
    close();
    return true;
  });
  useEffect(() => (isCovered ? subscribeBackButton(() => handleBack()) : undefined), [isCovered]);

  return setIsCovered;
}
