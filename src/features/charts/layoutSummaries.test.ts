import { findLastLayout, getChartMetaData, LAYOUT_PAGE_SIZES } from './layoutSummaries';
import type { LayoutConfiguration } from './shapes';

const layout = (name: string, day: number, isOfWidget?: boolean): LayoutConfiguration => ({
  id: name,
  configKey: { chartType: 'AdvancedCharting', name },
  payload: { symbol: 'PCA123', resolution: '1D', isOfWidget },
  updatedAtUtc: `2025-03-${String(day).padStart(2, '0')}T08:00:00`,
});

const widgets = Array.from({ length: LAYOUT_PAGE_SIZES.recent }, (_, index) =>
  layout(`Widget ${index}`, 20, true),
);

test.each([
  ['the latest', [layout('Old', 1), layout('Mine', 2)], 'Mine'],
  ['none of a widget, with a mark or without', [layout('Mine', 1), layout('Chart_ool7', 2), layout('W', 3, true)], 'Mine'], // prettier-ignore
  ['one that the user has named like those', [layout('Mine', 1), layout('Chart_ool7', 2, false)], 'Chart_ool7'], // prettier-ignore
  ['one that comes after those of a busy workspace', [...widgets, layout('Mine', 1)], 'Mine'],
  ['none where there are only those', widgets.slice(1), undefined],
])('the chart opens with %s', async (_name, layouts, opened) => {
  const load = async (pageSize: number) =>
    getChartMetaData([], layouts.slice(0, pageSize), 'AdvancedCharting');
  expect((await findLastLayout(load))?.name).toBe(opened);
});
