import type { UnknownAction } from '@reduxjs/toolkit';

import type { Calculation } from '@/records/series/types';

import * as actions from './actions';
import { writeTimes } from './gridColumns';
import { chartReducer, initialState } from './slice';
import type { ChartLayout, ExportRow, LocalCalculation } from './types';

const run = (...steps: UnknownAction[]) => steps.reduce(chartReducer, initialState);

const calculation = (symbol: string, widgetId?: string): LocalCalculation => ({
  type: 'Compare By Filters',
  symbol,
  value: symbol,
  symbols: 'A,B',
  aggregate: 'Total',
  shiftBy: '0',
  widgetId,
});

const toGrid = (data: ExportRow[], variant = 'advancedCharting') =>
  run(
    actions.setActiveChartVariant(variant),
    actions.gridExportCompleted({ csvData: '', gridData: { data } }),
  ).exportData.forGrid;

test('a failed load of the currencies leaves those that are known, and all else', () => {
  const layout = { id: 'mine' } as ChartLayout;
  const state = run(
    actions.fetchFxUomConfigDetailsSuccess({
      units: { Volume: [{ id: 'BBL' }] },
      currency_codes: ['USD'],
    }),
    actions.setActiveLayout(layout),
    actions.setCalculationData({ calculationData: [calculation('one')] }),
    actions.fetchFxUomConfigDetailsFail(new Error()),
  );
  expect(state).toMatchObject({
    chartCurrency: ['USD'],
    currencyStage: 'loaded',
    activeLayout: layout,
    calculationLocalData: [{ symbol: 'one' }],
  });
});

test('the saved calculations outlast the charts, and a list that cannot be read again', () => {
  const saved = { id: 'one', shortKey: 'UC_1' } as Calculation;
  const state = run(
    actions.fetchCalculationDetailsSuccess({ results: [saved] }),
    actions.setActiveChartVariant('advancedCharting'),
    actions.resetExportStates(),
    actions.fetchCalculationDetails(),
    actions.fetchCalculationDetailsFail(new Error()),
  );
  expect(state).toMatchObject({ calculationApiData: [saved], isLoading: false });
});

test('a widget numbers its new calculations, and saving them leaves those of others', () => {
  const add = (customId: string, ...calculationData: LocalCalculation[]) =>
    actions.setCalculationData({ calculationData, customId });
  const state = run(
    add('w2', calculation('a')),
    add('w1', calculation('a')),
    add('w1', calculation('a', 'w1'), calculation('b')),
    actions.saveCalculationDetailsSuccess({
      savedResult: [{ ShortKey: 'UC_1' }],
      calcLocalData: [calculation('a', 'w1')],
    }),
  );
  expect(state.calculationLocalData).toMatchObject([
    { symbol: 'a', widgetId: 'w2', numberOfCalcs: 1 },
    { symbol: 'b', widgetId: 'w1', numberOfCalcs: 2 },
  ]);
});

test('two calculations that were asked for together both stay, until their own chart is closed', () => {
  const plot = (symbol: string, chartId: string, customId?: string) =>
    actions.setCalculationData({ calculationData: [calculation(symbol)], chartId, customId });
  const all = [plot('a', 'c1'), plot('b', 'c1'), plot('c', 'c2'), plot('d', 'c3', 'w1')];
  const getLeft = (chartId?: string) =>
    run(...all, actions.resetCalculationData(chartId)).calculationLocalData.map(
      ({ symbol }) => symbol,
    );
  expect(getLeft('c1')).toEqual(['c', 'd']);
  expect(getLeft()).toEqual(['a', 'b', 'c']);
});

test('a column joins the group of its own series, which is called by its key unless it is calculated, and only studies are rounded', () => {
  const keys = [
    'PCA100 : high',
    'PCA100 : low',
    'PCA100 : close',
    'PCA1 : close',
    'PCA1|Moving Average : value',
    'UC_3B705551|Brent-Dubai mid USD/BBL : close',
    'Date',
  ];
  const { colDefs } = toGrid([
    { Timestamp: '2024-03-05', ...Object.fromEntries(keys.map((key) => [key, 1])) },
  ]);
  expect(
    colDefs.map(({ headerName, children = [] }) => [
      headerName,
      ...children.map((one) => `${one.headerName}${one.decimals ?? ''}`),
    ]),
  ).toEqual([
    ['ASSESSMENT DATE'],
    ['PCA100', 'CLOSE', 'HIGH', 'LOW'],
    ['PCA1', 'CLOSE'],
    ['PCA1- Moving Average', 'VALUE3'],
    ['Brent-Dubai mid USD/BBL', 'CLOSE'],
    ['DATE'],
  ]);
});

test('a table writes its days and hours as the user does', () => {
  const rows = ['2024-03-05', '2024-03-05 14:00', 'No data found'].map((Timestamp) => ({
    Timestamp,
  }));
  const write = (culture: string) => writeTimes(rows, culture).map(({ Timestamp }) => Timestamp);
  expect(write('en-US')).toEqual(['3/5/2024', '3/5/2024 2:00 PM', 'No data found']);
  expect(write('pt-BR')).toEqual(['05/03/2024', '05/03/2024 14:00', 'No data found']);
});

test('the grid of forward curves keeps its columns when their titles name another day', () => {
  const fields = ['12/28/2026', '12/29/2026'].map((day) => {
    const row = { Contract: 'Apr 2025', [`A|Brent USD/BBL ${day} : close`]: '70.10' };
    const { colDefs, data } = toGrid([row], 'forwardCurve/forwardCurves');
    expect(colDefs[1]?.headerName).toContain(day);
    return [colDefs[1]?.children?.[0]?.field, ...Object.keys(data[0] ?? {})];
  });
  expect(fields[0]).toEqual(fields[1]);
});

test('the grid of a forward curve cuts its prices, and has no rows without data', () => {
  const curves = 'forwardCurve/forwardCurves';
  const row = { Contract: 'Apr 2025', 'A : high': '', 'A : low': '12.000', 'A : close': '1.23456' };
  expect(toGrid([row], curves).data).toEqual([
    { Contract: 'Apr 2025', 'A : high': 'N/A', 'A : low': '12.000', 'A : close': 1.234 },
  ]);
  const [, prices] = toGrid([{ Contract: 'Apr 2025', 'A : close': '74.50' }], curves).colDefs;
  expect(prices?.children).toMatchObject([{ decimals: 2 }]);
  expect(toGrid([{ Contract: 'No data found' }], curves).data).toEqual([]);
});
