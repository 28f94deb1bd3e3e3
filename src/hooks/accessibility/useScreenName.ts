import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { tellScreenName } from '@/platform/accessibility/screenName';

/** For the title of a screen: says the name each time that the screen comes to the front. */
export function useScreenName(name = '') {
  const isFocused = useIsFocused();
  useEffect(() => (isFocused && name ? tellScreenName(name) : undefined), [isFocused, name]);
}
