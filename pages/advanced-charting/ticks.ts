import { type IChartApi, TickMarkType } from 'lightweight-charts';

import { keepLabelsInside } from '../chart/keepLabelsInside';
import { formatTick } from '../charting/baseChart';
import { DAY } from './bars';

/** Where this does not hold two labels, the library finds room for a day in some months only. */
const ROOM = 180;

const periods: Partial<Record<TickMarkType, number>> = {
  [TickMarkType.DayOfMonth]: 30.4 * DAY,
  [TickMarkType.Month]: 365 * DAY,
};

/** A lone day among months, or a lone month among years, has no label. */
export function hideLoneTicks(chart: IChartApi) {
  const timeScale = chart.timeScale();
  const isLone = (type: TickMarkType) => {
    const { from = 0, to = 0 } = timeScale.getVisibleRange() ?? {};
    return (timeScale.width() * (periods[type] ?? Infinity)) / (Number(to) - Number(from)) < ROOM;
  };
  keepLabelsInside(chart, (time, type) => (isLone(type) ? '' : (formatTick(time, type) ?? '')));
}
