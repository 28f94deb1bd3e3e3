import { type IChartApi, TickMarkType } from 'lightweight-charts';

import type { ChartPageSettings } from '@/features/charts/chartPageTypes';

import { keepLabelsInside } from './keepLabelsInside';
import { partsOf } from './times';

/** The width of a month's or a year's label on the time scale, in pixels. */
const LABEL_WIDTH = 80;
const YEAR = 365.25 * 24 * 3600 * 1000;
/** How many months would fit into a year if all had as few trading days as the shortest. */
const SHORT_MONTHS_OF_YEAR = 14;

/** How wide a year must be for its months, or its days, to be written. */
const leastYearWidths: Partial<Record<TickMarkType, number>> = {
  [TickMarkType.Month]: LABEL_WIDTH,
  [TickMarkType.DayOfMonth]: LABEL_WIDTH * SHORT_MONTHS_OF_YEAR,
};

/**
 * Used in place of the library's own formatting, which calls `Intl` for each label. The first such
 * call takes as long as all the rest of a small chart.
 */
function writeTick(time: string, type: TickMarkType, monthNames: readonly string[]) {
  const [year, month, day] = partsOf(time);
  if (type === TickMarkType.Year) return String(year);
  return type === TickMarkType.Month ? monthNames[month - 1] : String(day);
}

/**
 * Hides months if not every year has a label, since a month would seem to belong to the wrong year;
 * likewise days if not every month has one.
 */
export function hideLoneTicks(chart: IChartApi, { monthNames }: ChartPageSettings) {
  const timeScale = chart.timeScale();
  const isLone = (type: TickMarkType) => {
    const least = leastYearWidths[type];
    const range = timeScale.getVisibleRange();
    if (!least || !range) return false;
    const years = (Date.parse(String(range.to)) - Date.parse(String(range.from))) / YEAR;
    return timeScale.width() / years < least;
  };
  keepLabelsInside(chart, (time, type) =>
    isLone(type) ? '' : writeTick(String(time), type, monthNames),
  );
}
