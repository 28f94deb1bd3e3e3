import type { IChartApi, ISeriesApi, SeriesType } from 'lightweight-charts';

/** With more days in view than this, wide lines would take several times as long to draw. */
const MANY_DAYS = 3000;

/**
 * Draws lines thinner while many days are in view. Each of their points is drawn, as the library's
 * own way to draw fewer would leave out peaks. Returns the width for lines that are added.
 */
export function followLineWidth(
  chart: IChartApi,
  getLines: () => readonly ISeriesApi<SeriesType>[],
) {
  let lineWidth: 1 | 2 = 2;
  chart.timeScale().subscribeVisibleLogicalRangeChange((range) => {
    const next = range && range.to - range.from > MANY_DAYS ? 1 : 2;
    if (next === lineWidth) return;
    lineWidth = next;
    for (const line of getLines()) line.applyOptions({ lineWidth });
  });
  return () => lineWidth;
}
