import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { GLANCE } from '@/utils/durations';

/**
 * Whether the screen has the focus, or had it a moment ago: what stays live meanwhile misses nothing, and
 * need not be read again. After a failure (`hasFailed`) each return counts.
 */
export function useIsAround(hasFailed = false): boolean {
  const isFocused = useIsFocused();
  const [isLeft, setIsLeft] = useState(!isFocused);
  if (isFocused && isLeft) setIsLeft(false);

  useEffect(() => {
    if (isFocused) return undefined;
    const timer = setTimeout(() => setIsLeft(true), GLANCE);
    return () => clearTimeout(timer);
  }, [isFocused]);

  return isFocused || !(isLeft || hasFailed);
}
