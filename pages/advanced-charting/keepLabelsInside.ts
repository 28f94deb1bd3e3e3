import type { IChartApi, TickMarkType, Time } from 'lightweight-charts';

import { formatTick } from '../charting/baseChart';

/** The width of half a character and of a space on the time scale, in pixels. */
const HALF_CHARACTER = 4;
const SPACE = 3;

/**
 * Labels are centred below their ticks, so the edges of the scale would cut "2026" to "026". Added
 * spaces move the label inwards.
 */
export function keepLabelsInside(chart: IChartApi) {
  const timeScale = chart.timeScale();
  const drawn = new Map<Time, { label: string; spaces: number }>();

  /** The number of spaces before the label; a negative number means spaces after it. */
  const countSpaces = (time: Time, label: string) => {
    const place = timeScale.timeToCoordinate(time);
    if (place === null) return 0;
    const half = HALF_CHARACTER * label.length;
    const before = Math.max(0, half - place);
    const after = Math.max(0, place + half - timeScale.width());
    return Math.round((2 * (before - after)) / SPACE);
  };
  const tickMarkFormatter = (time: Time, type: TickMarkType) => {
    const label = formatTick(time, type);
    if (!label) return null;
    const spaces = countSpaces(time, label);
    drawn.set(time, { label, spaces });
    const gap = '\u00a0'.repeat(Math.abs(spaces));
    return spaces > 0 ? gap + label : label + gap;
  };
  // The library caches labels until its options change.
  const write = () => {
    drawn.clear();
    chart.applyOptions({ timeScale: { tickMarkFormatter } });
  };

  write();
  timeScale.subscribeVisibleLogicalRangeChange(() => {
    if ([...drawn].some(([time, { label, spaces }]) => countSpaces(time, label) !== spaces))
      write();
  });
}
