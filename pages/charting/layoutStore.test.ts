import { configService } from '@/config/configService';
import type { ChartingInit } from '@/features/charts/chartingPageTypes';
import { oktaService } from '@/services/http/oktaService';
import { setUpTestService } from '@/testing/setUpTestService';
import { until } from '@/testing/waits';
import { GLANCE } from '@/utils/durations';
import { anything } from '@/utils/shape';

import { readState } from '../advanced-charting/state';
import { createClient } from './client';
import { createLayouts } from './layouts';
import { createLayoutStore } from './layoutStore';
import { notify } from './page';

jest.mock('./page', () => ({
  texts: { copy: 'copy', layoutSaved: 'saved', savedAnew: 'saved anew' },
  notify: jest.fn(),
}));

const service = setUpTestService();

/** The chart of one device, which shows a single series. */
async function startChart() {
  const { access_token: accessToken } = await oktaService.getOKTAToken(
    'full@example.com',
    'tavrin',
  );
  const client = createClient({ accessToken } as ChartingInit);
  const base = `${configService.getEnv().TavrinMenu}/user-preferences`;
  const store = createLayoutStore(client, { base, chartType: 'AdvancedCharting', readState });
  let symbol = '';
  const layouts = createLayouts(store, {
    // The service keeps no member without a value.
    getPayload: () => ({
      symbol,
      resolution: '1D',
      layout: { series: [{ key: symbol, uom: undefined }] },
    }),
    getAdditions: () => [],
    nameSymbol: () => symbol,
    show: (layout) => Boolean((symbol = layout.symbol)),
  });
  return {
    endSilence: client.endSilence,
    askAgain: client.askAgain,
    open: layouts.openLast,
    save(shown: string, name = layouts.getShown().name ?? '') {
      symbol = shown;
      return layouts.save(name);
    },
    saveOnWeb: (name: string) =>
      client.create(anything, `${base}/v1/configurations/advancedChartingLayout`, {
        configKey: { chartType: 'AdvancedCharting', name },
        payload: { symbol: 'web', layout: 'of the web platform' },
      }),
    remove: () => store.remove(layouts.getShown().id ?? ''),
    list: async () => (await store.list()).map((one) => `${one.name}: ${one.symbol}`).sort(),
  };
}

test('a layout is replaced until another device has changed it, and then saved beside', async () => {
  const [one, other] = [await startChart(), await startChart()];
  await one.save('Brent', 'Oil');
  await one.save('Dubai');
  await other.open();
  await other.save('WTI');
  expect(await one.list()).toEqual(['Oil: WTI']);

  await one.save('Urals');
  await one.save('Bonny');
  expect(await one.list()).toEqual(['Oil (copy): Bonny', 'Oil: WTI']);
});

test('who saves a layout that another device has deleted is told so', async () => {
  const [one, other] = [await startChart(), await startChart()];
  await one.save('Brent', 'Oil');
  await other.open();
  await other.remove();
  for (const symbol of ['Dubai', 'WTI']) await one.save(symbol);
  expect(await one.list()).toEqual(['Oil: WTI']);
  const told = jest.mocked(notify).mock.calls.slice(-3).flat();
  expect(told).toEqual(['saved', 'saved anew', 'saved']);
});

test('a layout that only the web platform can read is not replaced', async () => {
  const chart = await startChart();
  await chart.saveOnWeb('Oil');
  await chart.open();
  await chart.save('Brent');
  expect(await chart.list()).toEqual(['Oil (copy): Brent', 'Oil: web']);
});

test('a layout whose answer was lost is still the own one', async () => {
  const chart = await startChart();
  await chart.save('Brent', 'Oil');
  await service.setAnswers([{ method: 'PATCH', path: '/advancedChartingLayout/', drop: 'answer' }]);
  await chart.save('Dubai');
  await service.setAnswers([]);
  await chart.save('WTI');
  expect(await chart.list()).toEqual(['Oil: WTI']);
});

test('a save without an answer is made again as soon as the network is back', async () => {
  const chart = await startChart();
  await chart.save('Brent', 'Oil');
  const path = '/advancedChartingLayout/';
  await service.setAnswers([{ method: 'PATCH', path, isSilent: true, times: 1 }]);
  const saving = chart.save('Dubai');
  await until(async () => (await service.getRequests(new RegExp(path))).length > 0);
  chart.endSilence();
  await saving;
  expect(await chart.list()).toEqual(['Oil: Dubai']);
});

test('a layout without an answer is read again for who comes back, but not after a mere glance elsewhere', async () => {
  const chart = await startChart();
  await chart.save('Brent', 'Oil');
  const path = '/advancedChartingLayout';
  const countReads = async () => (await service.getRequests(/advancedChartingLayout$/)).length;
  const before = await countReads();
  await service.setAnswers([{ method: 'GET', path, isSilent: true, times: 2 }]);
  const opening = chart.open();
  await until(async () => (await countReads()) === before + 2);
  chart.askAgain();
  const later = Date.now() + GLANCE;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
  chart.askAgain();
  expect(await opening).toBe(true);
  expect(await countReads()).toBe(before + 4);
  clock.mockRestore();
});
