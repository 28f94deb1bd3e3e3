import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';

import type { GridInitParams, GridPageName } from '@/components/grid/gridPageTypes';
import { getGridTexts } from '@/components/grid/gridTexts';
import { getGridColumnInfo, getTable } from '@/features/analyticsWidgets/gridBuilders';
import { createGrid as createChartGrid } from '@/features/charts/gridColumns';
import { getGridParams } from '@/features/structuredHeards/widgets/StructuredHeardsGrid';
import {
  defaultGridColState,
  fitToPhone,
} from '@/features/watchlistArea/widgets/defaultGridColState';
import { gridPage } from '@/testing/gridPage';

import { createGrid } from './grid';

const ofDataSet = (result: Parameters<typeof getTable>[0]): Partial<GridInitParams> => {
  const preferences = { culture: 'en-US', utcOffset: 0, timezone: 'UTC' };
  const table = getTable(result, { facetFields: [], decimals: 2, preferences });
  return { columnDefs: getGridColumnInfo(table), showRowGroupPanel: 'hide' };
};
const ofChart = (row: Record<string, string>, isAdvanced: boolean) => ({
  columnDefs: createChartGrid([row], isAdvanced).colDefs,
});
const fields = ['Region', 'Refinery', 'Unit', 'Start Date', 'Outage'];
const config = {
  sector: [],
  dataType: '',
  metadataUrl: '',
  dataUrl: '',
  facetFields: [],
  dataFields: fields.map((field, place) => ({ field, headerName: field, rowGroup: place === 0 })),
};

type Table = [page: GridPageName, params: Partial<GridInitParams>, names: string];

/** The tables of the app, by the component that draws them, with the title above their rows' names. */
const tables: Record<string, Record<string, Table>> = {
  SymbolsGrid: {
    'watchlists and found prices': ['symbols-grid', {}, 'Name'],
    'prices of topics': ['symbols-grid-topicPage', {}, 'Name'],
    'suggested prices': ['autosearch-symbols-grid', {}, 'Name'],
  },
  WatchlistGrid: Object.fromEntries(
    Object.entries({
      'watchlists of a workspace': defaultGridColState,
      'the same on a phone': defaultGridColState.map(fitToPhone),
    }).map(([what, initialGridColumnState]) => [
      what,
      ['symbols-grid', { overrideColumnDefs: true, initialGridColumnState }, 'Description'],
    ]),
  ),
  MOCActivityTable: { 'orders of a window': ['market-activity-grid', {}, 'Strip'] },
  HistoricalDataGrid: {
    'figures of a chart': [
      'advanced-chart-grid',
      ofChart({ Timestamp: '', 'A|Brent : close': '', 'A|Brent : high': '' }, true),
      'ASSESSMENT DATE',
    ],
    'forward curves': [
      'advanced-chart-grid',
      ofChart({ Contract: '', 'A|Brent : close': '' }, false),
      'CONTRACT',
    ],
  },
  AnalyticsDataGrid: {
    series: ['map-search', ofDataSet({ type: 'timeSeries', rows: [], entries: [] }), 'Name'],
    calculations: [
      'map-search',
      ofDataSet({ type: 'myCalculations', rows: [], entries: [] }),
      'Name',
    ],
    outages: ['map-search', ofDataSet({ type: 'nonTimeSeries', config, records: [] }), 'Refinery'],
  },
  StructuredHeardsGrid: {
    'bids and offers': [
      'map-search',
      getGridParams({ id: '1', headline: 'Heard', body: '', price: 78.72, unit: '' }),
      'HEADLINE',
    ],
  },
};

test('the list has each component that draws a table', () => {
  const features = join(__dirname, '../../src/features');
  const drawing = readdirSync(features, { recursive: true, encoding: 'utf8' }).filter(
    (file) =>
      /(?<!\.test|SymbolsGridPage)\.tsx$/.test(file) &&
      /<(AGGridWebView|SymbolsGridPage)\b/.test(readFileSync(join(features, file), 'utf8')),
  );
  expect(Object.keys(tables).sort()).toEqual(drawing.map((file) => basename(file, '.tsx')).sort());
});

test.each(
  Object.values(tables).flatMap((ones) =>
    Object.entries(ones).map(([what, table]) => [what, ...table] as const),
  ),
)(
  'the names of %s stay where they are, on a phone and on a tablet',
  (_what, name, params, title) => {
    for (const width of [340, 1100]) {
      gridPage.width = width;
      createGrid(
        { name, texts: getGridTexts(), language: 'en', dateOrder: 'MDY' },
        { theme: 'light', userUTCOffset: 0, userTimeZone: 'UTC', ...params },
        () => {},
      );
      const staying = [...document.querySelectorAll('.header .start .header-label')];
      expect(staying.map(({ textContent }) => textContent)).toContain(title);
    }
  },
);

test('a chart has room for highs and lows of any length', () => {
  gridPage.width = 340;
  const key = 'A|Nickel : high';
  const row = { Timestamp: '2026-03-02', [key]: '15229.000' };
  const grid = createGrid(
    { name: 'advanced-chart-grid', texts: getGridTexts(), language: 'en', dateOrder: 'MDY' },
    { theme: 'light', userUTCOffset: 0, userTimeZone: 'UTC', ...ofChart(row, true) },
    () => {},
  );
  grid.setData([row]);
  const title = document.querySelector<HTMLElement>(`.header-cell[data-column="${key}"]`);
  expect(Number.parseFloat(title?.style.width ?? '')).toBeGreaterThanOrEqual(9 * 8 + 16);
});
