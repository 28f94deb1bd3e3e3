import { useEffect, useState } from 'react';

/** Whether the condition has held for that many milliseconds. */
export function useLasting(isTrue: boolean, time: number): boolean {
  const [hasLasted, setHasLasted] = useState(false);
  useEffect(() => {
    if (!isTrue) return;
    const timer = setTimeout(() => setHasLasted(true), time);
    return () => {
      clearTimeout(timer);
      setHasLasted(false);
    };
  }, [isTrue, time]);
  return hasLasted;
}
