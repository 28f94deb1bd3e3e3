import { useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';

/**
 * Returns undefined at first, and the value once the rest of the screen has been drawn. So what
 * depends on it does not hold up the text that the reader waits for.
 */
export function useAfterPaint<Value extends number | boolean>(value: Value): Value | undefined {
  const [painted, setPainted] = useState<Value>();
  useEffect(() => runOnNextFrame(() => setPainted(value)), [value]);
  return painted;
}
