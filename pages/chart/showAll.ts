import type { IChartApi } from 'lightweight-charts';

/** Room for half of the first year's number, which stands under the beginning of the line. */
const START_GAP = 20;

/** Shows everything there is, from edge to edge. */
export function showAll(chart: IChartApi, barCount: number) {
  const timeScale = chart.timeScale();
  const width = timeScale.width();
  timeScale.fitContent();
  if (width <= START_GAP || barCount < 2) return;
  const gap = (barCount * START_GAP) / (width - START_GAP);
  timeScale.setVisibleLogicalRange({ from: -gap, to: barCount });
}
