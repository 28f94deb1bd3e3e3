import { type IChartApi, TickMarkType } from 'lightweight-charts';

import type { ChartPageSettings } from '@/features/charts/chartPageTypes';

import { partsOf } from './times';

/** The width of a month's or a year's label on the time scale, in pixels. */
const LABEL_WIDTH = 80;
const YEAR = 365.25 * 24 * 3600 * 1000;
/** How many months would fit into a year if all had as few trading days as the shortest. */
const SHORT_MONTHS_OF_YEAR = 14;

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
  let shown = { months: true, days: true };
  const tickMarkFormatter = (time: unknown, type: TickMarkType) => {
    const isShown =
      (type !== TickMarkType.Month || shown.months) &&
      (type !== TickMarkType.DayOfMonth || shown.days);
    return isShown ? writeTick(String(time), type, monthNames) : '';
  };

  const update = () => {
    const range = timeScale.getVisibleRange();
    if (!range) return;
    const years = (Date.parse(String(range.to)) - Date.parse(String(range.from))) / YEAR;
    const yearWidth = timeScale.width() / years;
    const months = yearWidth >= LABEL_WIDTH;
    const days = yearWidth >= LABEL_WIDTH * SHORT_MONTHS_OF_YEAR;
    if (months === shown.months && days === shown.days) return;
    shown = { months, days };
    // The library caches labels until its options change.
    chart.applyOptions({ timeScale: { tickMarkFormatter } });
  };
  chart.applyOptions({ timeScale: { tickMarkFormatter } });
  timeScale.subscribeVisibleLogicalRangeChange(update);
}
