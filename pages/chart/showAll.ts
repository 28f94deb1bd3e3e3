import type { IChartApi } from 'lightweight-charts';

/** Room for half of the first year's label, which is centred below the beginning of the line. */
const START_GAP = 20;

/**
 * Shows the whole history from edge to edge. A page has no width while another tab is open, and then
 * does so once it has one.
 */
export function showAll(chart: IChartApi, barCount: number, gaps = { start: START_GAP, end: 0 }) {
  const timeScale = chart.timeScale();
  const width = timeScale.width();
  if (width === 0) {
    const showLater = () => {
      timeScale.unsubscribeSizeChange(showLater);
      showAll(chart, barCount, gaps);
    };
    timeScale.subscribeSizeChange(showLater);
    return;
  }
  timeScale.fitContent();
  const room = width - gaps.start - gaps.end;
  if (room <= 0 || barCount < 2) return;
  const barsAPixel = barCount / room;
  timeScale.setVisibleLogicalRange({
    from: -gaps.start * barsAPixel,
    to: barCount + gaps.end * barsAPixel,
  });
}
