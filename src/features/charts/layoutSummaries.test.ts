import { findLastLayout, getChartMetaData } from './layoutSummaries';
import type { LayoutConfiguration } from './shapes';

const layout = (name: string, day: number, isOfWidget?: boolean): LayoutConfiguration => ({
  id: name,
  configKey: { chartType: 'AdvancedCharting', name },
  payload: { symbol: 'PCA123', resolution: '1D', isOfWidget },
  updatedAtUtc: `2025-03-${String(day).padStart(2, '0')}T08:00:00`,
});

test.each([
  ['the latest', [layout('Old', 1), layout('Mine', 2)], 'Mine'],
  ['none of a widget, with a mark or without', [layout('Mine', 1), layout('Chart_ool7', 2), layout('W', 3, true)], 'Mine'], // prettier-ignore
  ['one that the user has named like those', [layout('Mine', 1), layout('Chart_ool7', 2, false)], 'Chart_ool7'], // prettier-ignore
  ['none where there are only those', [layout('W', 3, true)], undefined],
])('the chart opens with %s', (_name, configurations, opened) => {
  const layouts = getChartMetaData([], configurations, 'AdvancedCharting');
  expect(findLastLayout(layouts)?.name).toBe(opened);
});
