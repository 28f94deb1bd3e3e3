import { useEffect, useState } from 'react';

type Counter = {
  isRunning: boolean;
  /** Where it stops. */
  end: number;
};

/** Counts whole seconds while it runs, and goes on from there after a halt. */
export function useSecondsCounter({ isRunning, end }: Counter) {
  const [elapsed, setElapsed] = useState(0);
  const isComplete = elapsed >= end;

  useEffect(() => {
    if (!isRunning || isComplete) return;
    const timer = setInterval(() => setElapsed((seconds) => seconds + 1), 1000);
    return () => clearInterval(timer);
  }, [isRunning, isComplete]);

  return [Math.min(elapsed, end), () => setElapsed(0)] as const;
}
