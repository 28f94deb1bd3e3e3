import { type IChartApi, TickMarkType } from 'lightweight-charts';

import { AppConstants } from '@/constants/appConstants';

import { partsOf } from './times';

/** What the name of a month or a year takes of the time scale, in pixels. */
const LABEL_WIDTH = 80;
const YEAR = 365.25 * 24 * 3600 * 1000;
const MONTHS_OF_YEAR = 12;

/**
 * The library would ask the system for each name, and the first answer of that takes as long as all
 * the rest of a small chart.
 */
function writeTick(time: string, type: TickMarkType) {
  const [year, month, day] = partsOf(time);
  if (type === TickMarkType.Year) return String(year);
  return type === TickMarkType.Month ? AppConstants.MONTH_NAMES[month - 1] : String(day);
}

/**
 * Where there is no room for every year, a month would be read as one of the year beside it, and so
 * would a day among months.
 */
export function hideLoneTicks(chart: IChartApi) {
  const timeScale = chart.timeScale();
  let shown = { months: true, days: true };
  const tickMarkFormatter = (time: unknown, type: TickMarkType) => {
    const isShown =
      (type !== TickMarkType.Month || shown.months) &&
      (type !== TickMarkType.DayOfMonth || shown.days);
    return isShown ? writeTick(String(time), type) : '';
  };

  const update = () => {
    const range = timeScale.getVisibleRange();
    if (!range) return;
    const years = (Date.parse(String(range.to)) - Date.parse(String(range.from))) / YEAR;
    const yearWidth = timeScale.width() / years;
    const months = yearWidth >= LABEL_WIDTH;
    const days = yearWidth >= LABEL_WIDTH * MONTHS_OF_YEAR;
    if (months === shown.months && days === shown.days) return;
    shown = { months, days };
    // The labels are kept until the options change.
    chart.applyOptions({ timeScale: { tickMarkFormatter } });
  };
  chart.applyOptions({ timeScale: { tickMarkFormatter } });
  timeScale.subscribeVisibleLogicalRangeChange(update);
}
