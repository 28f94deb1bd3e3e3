import * as chart from '@/features/charts/actions';
import { chartingApi } from '@/features/charts/service';
import { chartReducer } from '@/features/charts/slice';
import type { SavedCurve } from '@/features/charts/types';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { loadAllPages } from '@/store/loadAllPages';
import { noteForm } from '@/store/untilKept';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { calculationSaga, calculationUpdateSaga } from './effects';
import {
  calculationReducer,
  deleteCalculationItem,
  deleteCalculationItemSuccess,
  updateCalculationDetails,
  updateCalculationDetailsFail,
  updateCalculationDetailsSuccess,
} from './slice';

const service = setUpTestService();

const local = (symbol: string, terms = {}) => ({
  type: 'Compare By Filters',
  symbol,
  value: symbol,
  symbols: 'PCA123,PCX001',
  currency: 'USD',
  uom: 'BBL',
  aggregate: 'Total',
  shiftBy: '0',
  ...terms,
});

async function start() {
  const { store, actions, getTypes } = createTestStore({
    sagas: [calculationSaga, calculationUpdateSaga],
    reducers: { chart: chartReducer, calculation: calculationReducer },
  });
  await signInTestUser(store);
  return {
    store,
    actions,
    getTypes,
    after: (type: string) => until(() => getTypes().includes(type)),
  };
}

async function getLastValues(ShortKey: string) {
  const pages = await loadAllPages(
    (page) => chartingApi.getCalculationData({ From: '', To: '', ShortKey, page }),
    ({ metadata }) => metadata.totalPages,
  );
  const data = pages.flatMap(({ results }) => results?.data ?? []);
  return data.slice(-2).map(({ value }) => Number(value));
}

test('saved calculations are announced in their order, and the service totals, averages, converts and shifts them', async () => {
  const { store, after } = await start();
  const data = [
    local('total'),
    local('average', { aggregate: 'Average', uom: 'GAL', currency: 'USc' }),
    local('late', { shiftBy: '1' }),
  ];
  let announced: readonly SavedCurve[] = [];
  Observable.subscribe('AdChart_Apply_Custom_Curve', (curves) => (announced = curves));

  store.dispatch(chart.setCalculationData({ calculationData: [...data, local('unsaved')] }));
  store.dispatch(chart.saveCalculationDetails({ data }));
  await after(chart.saveCalculationDetailsSuccess.type);

  expect(store.getState().chart.calculationLocalData).toMatchObject([{ symbol: 'unsaved' }]);
  const [total = [], average = [], late = []] = await Promise.all(
    announced.map(({ shortKey }) => getLastValues(shortKey)),
  );
  expect(average[1]).toBeCloseTo((100 * (total[1] ?? 0)) / 2 / 42, 3);
  expect(late[1]).toBe(total[0]);
});

test('the list of calculations that is opened during a save gets what was saved', async () => {
  const { store, after } = await start();
  await service.setAnswers([{ path: '/calculation/save', isHeld: true }]);
  store.dispatch(chart.saveCalculationDetails({ data: [local('late')] }));
  store.dispatch(chart.fetchCalculationDetails());
  await after(chart.fetchCalculationDetailsSuccess.type);
  const listNames = () => store.getState().chart.calculationApiData.map(({ name }) => name);
  expect(listNames()).not.toContain('late');
  await service.letGo();
  await until(() => listNames().includes('late'));
});

test('a quiet renewal that has begun before a save does not hide what was saved', async () => {
  const { store, after } = await start();
  const read = chartingApi.getCalculationDetails;
  jest.spyOn(chartingApi, 'getCalculationDetails').mockImplementationOnce(async () => {
    const answer = await read();
    await after(chart.saveCalculationDetailsSuccess.type);
    return answer;
  });
  store.dispatch(chart.fetchCalculationDetails({ silent: true }));
  await new Promise((resolve) => setTimeout(resolve, 100));
  store.dispatch(chart.saveCalculationDetails({ data: [local('quick')] }));
  await after(chart.fetchCalculationDetailsSuccess.type);
  await service.untilQuiet();
  expect(store.getState().chart.calculationApiData.map(({ name }) => name)).toContain('quick');
});

test('a refused save leaves the calculations on the chart', async () => {
  const { store, after } = await start();
  await service.setAnswers([{ path: '/calculation/save', status: 500, body: {} }]);
  store.dispatch(chart.setCalculationData({ calculationData: [local('one')] }));
  store.dispatch(chart.saveCalculationDetails({ data: [local('one')] }));
  await after(chart.saveCalculationDetailsFail.type);
  expect(store.getState().chart.calculationLocalData).toHaveLength(1);
});

test.each([
  ['is sent again if its form has closed meanwhile', false],
  ['is left to its form if that is still open', true],
])('a calculation that found no connection %s', async (_case, isOpen) => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { store, getTypes } = await start();
  const { saveCalculationDetailsFail, saveCalculationDetailsSuccess } = chart;
  const reach = async (type: string) => {
    while (!getTypes().includes(type)) await jest.advanceTimersByTimeAsync(100);
  };
  const form = { id: Overlays.SaveCalculations, params: undefined, showing: Symbol() };
  const host = { show() {}, hide() {}, updateParams() {}, setFormsAside() {}, returnForms() {} };
  NavigationService.initOverlayRef({ ...host, activeOverlays: [form] });
  const data = [local('Mine')];
  noteForm(data);
  await service.setAnswers([{ path: '/calculation', drop: true }]);
  store.dispatch(chart.saveCalculationDetails({ data }));
  if (!isOpen) NavigationService.initOverlayRef({ ...host, activeOverlays: [] });
  await reach(saveCalculationDetailsFail.type);
  await service.setAnswers([]);

  if (isOpen) await jest.advanceTimersByTimeAsync(100_000);
  else await reach(saveCalculationDetailsSuccess.type);
  jest.useRealTimers();
  const { results } = await chartingApi.getCalculationDetails();
  expect(results.filter(({ name }) => name === 'Mine')).toHaveLength(isOpen ? 0 : 1);
});

test('a change and a deletion bring the list up to date', async () => {
  const { store } = await start();
  const getNames = () => store.getState().chart.calculationApiData.map(({ name }) => name);
  const [saved, ...others] = (await chartingApi.getCalculationDetails()).results;
  if (!saved) throw new Error('The seed has a calculation');

  store.dispatch(updateCalculationDetails({ data: { ...saved, name: 'Renamed' }, opened: saved }));
  await until(() => getNames().includes('Renamed'));
  store.dispatch(deleteCalculationItem(saved));
  await until(() => !getNames().includes('Renamed'));
  expect(getNames()).toEqual(others.map(({ name }) => name));
  expect(store.getState().calculation.isLoading).toBe(false);
});

test('a change keeps what another device has set, and ends if that has deleted the calculation', async () => {
  const { store, after, actions } = await start();
  const [opened] = (await chartingApi.getCalculationDetails()).results;
  if (!opened) throw new Error('The seed has a calculation');
  await chartingApi.updateCalculationDetails({ data: { ...opened, shiftBy: '3' } });

  const onEnd = jest.fn();
  const change = updateCalculationDetails({ data: { ...opened, name: 'Mine' }, opened, onEnd });
  store.dispatch(change);
  await after(updateCalculationDetailsSuccess.type);
  const { results } = await chartingApi.getCalculationDetails();
  expect(results[0]).toMatchObject({ name: 'Mine', shiftBy: '3' });

  await chartingApi.deleteCalculationItem(opened);
  store.dispatch(change);
  await after(updateCalculationDetailsFail.type);
  const failure = actions.find(updateCalculationDetailsFail.match);
  expect(failure).toHaveProperty(
    'payload.config.metadata.errorNotification.message',
    'This calculation was deleted',
  );
  expect(onEnd.mock.calls).toEqual([[true], [true]]);
  expect(store.getState().chart.calculationApiData).toEqual(results.slice(1));
});

test('a change stays in the list, in silence, when the list cannot be read again', async () => {
  const { store, after, actions } = await start();
  store.dispatch(chart.fetchCalculationDetails());
  await after(chart.fetchCalculationDetailsSuccess.type);
  const [changed, deleted, ...others] = store.getState().chart.calculationApiData;
  if (!changed || !deleted) throw new Error('The seed has two calculations');

  const data = { ...changed, name: 'Renamed' };
  await service.setAnswers([
    { path: 'calculation$', method: 'GET', times: 1 },
    { path: 'calculation$', method: 'GET', status: 400 },
  ]);
  store.dispatch(updateCalculationDetails({ data, opened: changed }));
  await after(updateCalculationDetailsSuccess.type);
  store.dispatch(deleteCalculationItem(deleted));
  await after(deleteCalculationItemSuccess.type);
  await service.untilQuiet();
  expect(store.getState().chart.calculationApiData).toEqual([
    { ...changed, name: 'Renamed' },
    ...others,
  ]);
  const failures = actions.filter(chart.fetchCalculationDetailsFail.match);
  expect(failures).not.toHaveLength(0);
  for (const { payload } of failures)
    expect(payload).toHaveProperty('config.metadata.errorNotification', false);
});

test.each([
  ['PPE248,PPE285', 'BBL', false],
  // A price per barrel and one per tonne, which has no barrels.
  ['PPE248,SHP137', 'MT', false],
  ['PPE285,LNG300', 'MT', true],
])('the unit of %s is %s', async (symbols, unit, lacksCommonUnit) => {
  const { store, after } = await start();
  store.dispatch(chart.fetchFxUomSymbolDetails({ symbols: symbols.split(',') }));
  await after(chart.fetchFxUomSymbolDetailsSuccess.type);
  expect(store.getState().chart).toMatchObject({ unitId: unit, lacksCommonUnit });
});

test('the path of a data set cannot lead the token to another host', async () => {
  await expect(chartingApi.getNonTimeSeriesMetaData('.example.com/fields')).rejects.toThrow(
    'no path',
  );
});
