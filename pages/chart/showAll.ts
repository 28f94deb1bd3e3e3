import type { IChartApi } from 'lightweight-charts';

/** Room for half of the first year's label, which is centred below the beginning of the line. */
const START_GAP = 20;

/** Shows the whole history from edge to edge. */
export function showAll(
  chart: IChartApi,
  barCount: number,
  { start, end } = { start: START_GAP, end: 0 },
) {
  const timeScale = chart.timeScale();
  const width = timeScale.width();
  timeScale.fitContent();
  const room = width - start - end;
  if (room <= 0 || barCount < 2) return;
  const barsAPixel = barCount / room;
  timeScale.setVisibleLogicalRange({ from: -start * barsAPixel, to: barCount + end * barsAPixel });
}
