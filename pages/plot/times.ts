import { DAY, HOUR, MINUTE } from '@/utils/durations';
import type { PlotOptions } from '@/utils/highchartProperties';

export type TimeTick = { value: number; label: string };

const SECOND = 1000;
const steps = [
  ...[1, 2, 5, 10, 15, 30].flatMap((count) => [count * SECOND, count * MINUTE]),
  ...[1, 2, 3, 6, 12].map((count) => count * HOUR),
].sort((a, b) => a - b);

/** The difference between UTC and the user's clock, in milliseconds. */
export const getShift = ({ time }: PlotOptions) => -(time?.timezoneOffset ?? 0) * MINUTE;

export const formatClock = (time: number, shift: number, withSeconds = true) =>
  new Date(time + shift).toISOString().slice(11, withSeconds ? 19 : 16);

/** At most `count` round times of the user's clock between two times. */
export function getTimeTicks(min: number, max: number, shift: number, count: number) {
  const wanted = (max - min) / count;
  const step = steps.find((one) => one >= wanted) ?? Math.ceil(wanted / DAY) * DAY;
  const ticks: TimeTick[] = [];
  for (let value = Math.ceil((min + shift) / step) * step - shift; value <= max; value += step) {
    ticks.push({ value, label: formatClock(value, shift, step < MINUTE) });
  }
  return ticks;
}

/**
 * The plot lines with their times. One that seems to be earlier than the one before belongs to the
 * next day.
 */
export function placePlotLines({ xAxis, selectedDate, series }: PlotOptions) {
  const first = series[0]?.data[0];
  const day =
    selectedDate ?? (first && typeof first === 'object' ? first.x - (first.x % DAY) : NaN);
  let before = -Infinity;
  return (xAxis.plotLines ?? []).flatMap((line) => {
    const [hours = NaN, minutes = 0, seconds = 0] = line.value.split(':').map(Number);
    const time = day + hours * HOUR + minutes * MINUTE + seconds * SECOND;
    if (Number.isNaN(time)) return [];
    before = time < before ? time + DAY : time;
    return { ...line, time: before };
  });
}
