import { useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';

/**
 * The value once what came with it is on the screen, and undefined at first. What is drawn by it
 * does not hold up the text that the reader waits for.
 */
export function useAfterPaint<Value extends number | boolean>(value: Value): Value | undefined {
  const [painted, setPainted] = useState<Value>();
  useEffect(() => runOnNextFrame(() => setPainted(value)), [value]);
  return painted;
}
