import { useRef, useState } from 'react';

import { reportFailure } from '@/features/charts/pageNotices';

import type { Day } from './curveDays';
import { loadHolidays } from './loads';

/** The holidays of a curve in all months that were viewed. Each month is loaded once. */
export function useHolidays(curveCode: string, assessDate: Day, known: readonly Day[]) {
  const [holidays, setHolidays] = useState(known);
  const [pending, setPending] = useState(0);
  const asked = useRef(new Set([assessDate.slice(0, 7)]));

  /** Takes "2025-03". */
  async function loadMonth(month: string) {
    if (asked.current.has(month)) return;
    asked.current.add(month);
    setPending((count) => count + 1);
    await loadHolidays(curveCode, month).then(
      (days) => setHolidays((before) => [...before, ...days]),
      (error: unknown) => {
        asked.current.delete(month);
        reportFailure(error);
      },
    );
    setPending((count) => count - 1);
  }

  return { holidays, isLoading: pending > 0, loadMonth };
}
