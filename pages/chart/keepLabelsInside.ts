import type { IChartApi, TickMarkType, Time } from 'lightweight-charts';

/** The width of half a character and of a space on the time scale, in pixels. */
const HALF_CHARACTER = 4;
const SPACE = 3;

/** Milliseconds without movement after which the labels are corrected once more. */
const REST = 150;

/**
 * Labels are centred below their ticks, so the edges of the scale would cut "2026" to "026". Added
 * spaces move the label inwards. What `getLabel` writes can depend on the days in view.
 */
export function keepLabelsInside(
  chart: IChartApi,
  getLabel: (time: Time, type: TickMarkType) => string,
) {
  const timeScale = chart.timeScale();
  const drawn = new Map<Time, { type: TickMarkType; label: string; spaces: number }>();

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
    const label = getLabel(time, type);
    const spaces = countSpaces(time, label);
    drawn.set(time, { type, label, spaces });
    const gap = '\u00a0'.repeat(Math.abs(spaces));
    return spaces > 0 ? gap + label : label + gap;
  };
  // The library caches labels until its options change.
  const write = () => {
    drawn.clear();
    chart.applyOptions({ timeScale: { tickMarkFormatter } });
  };

  const correct = () => {
    const hasChanged = [...drawn].some(
      ([time, { type, label, spaces }]) =>
        getLabel(time, type) !== label || countSpaces(time, label) !== spaces,
    );
    if (hasChanged) write();
  };

  write();
  let restTimer = 0;
  timeScale.subscribeVisibleLogicalRangeChange(() => {
    // Each correction draws the chart once more, for which a finger that moves it would wait.
    if (restTimer === 0) correct();
    clearTimeout(restTimer);
    restTimer = window.setTimeout(() => {
      restTimer = 0;
      correct();
    }, REST);
  });
}
