import { once } from 'node:events';
import { setTimeout as pause } from 'node:timers/promises';

import { WebSocket } from 'ws';

import { getToken } from '../../src/testing/getToken';
import { type RunningService, startService } from '../startService';

type Notice = { symbol?: string; value?: string; dateTime?: string; id?: string };
type Row = Record<'Price' | 'AssessmentDate' | 'ModifiedDateTime', string>;

let service: RunningService;
let token: string;

const core = '/core/tavrin-platform/search/v1';

async function call<Answer>(method: string, path: string, body?: unknown) {
  const answer = await fetch(service.address + path, {
    method,
    headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  expect(answer.ok).toBe(true);
  return (await answer.json()) as Answer;
}

async function readRow(symbol: string) {
  const body = { query: `Code IN (${symbol})` };
  return (await call<{ Items: Row[] }>('POST', `${core}/symbol/search`, body)).Items[0];
}

/** What a subscription receives in a fast market, until it has this many messages. */
async function listen(count: number, dataType: string, criteria = {}) {
  const socket = new WebSocket(`${service.address.replace('http', 'ws')}/realtime`, token);
  const notices: Notice[] = [];
  socket.on('message', (data) => {
    const { message } = JSON.parse(String(data));
    if (message) notices.push(message);
  });
  await once(socket, 'open');
  socket.send(JSON.stringify({ action: 'subscribe', dataType, criteria }));

  await call('PUT', '/control/live', { pace: 1000 });
  while (notices.length < count) await pause(5);
  await call('PUT', '/control/live', { pace: 0 });
  // The close arrives after all messages that were sent before.
  socket.close();
  await once(socket, 'close');
  return notices;
}

beforeAll(async () => {
  service = await startService();
  token = await getToken(service.address);
});
afterAll(() => service.close());

test('a subscribed price ticks in small steps, and lists and histories say the same', async () => {
  const [before, unheard] = [await readRow('PCA123'), await readRow('PCX001')];

  const ticks = await listen(100, 'pricing', {
    key: 'symbol',
    values: ['PCA123', 'PCA290', 'NOBODY'],
  });

  const values = [before?.Price, ...ticks.map(({ value }) => value)].map(Number);
  const steps = values.slice(1).map((value, index) => Math.abs(value / (values[index] ?? 0) - 1));
  expect(Math.min(...steps)).toBeGreaterThan(0);
  expect(Math.max(...steps)).toBeLessThan(0.01);

  const { value, dateTime } = ticks.at(-1) ?? {};
  const row = await readRow('PCA123');
  const history = await call<number[][]>('GET', `${core}/chart/highcharts?Symbol=PCA123`);
  expect(row).toMatchObject({ Price: value, AssessmentDate: dateTime });
  expect(Math.abs(Date.now() - Date.parse(row?.ModifiedDateTime ?? ''))).toBeLessThan(60_000);
  expect(history.at(-1)?.[1]).toBe(Number(value));
  expect(await readRow('PCX001')).toEqual(unheard);
  // Whoever looks for the price at zero finds it there at any time.
  expect(await readRow('PCA290')).toMatchObject({ Price: '0.00' });
});

test('an article that is announced can be found', async () => {
  const [notice] = await listen(1, 'articles');

  const found = await call<{ Items: object[] }>('POST', '/core/tavrin-platform/news/v1/search', {
    query: `id: "${notice?.id}"`,
  });
  expect(found.Items).toMatchObject([{ Id: notice?.id }]);
});

test('corrected articles keep their ids and change what readers see', async () => {
  // The market has moved before.
  await fetch(`${service.address}/control/reset`, { method: 'POST' });
  token = await getToken(service.address);
  const news = '/core/tavrin-platform/news/v1/search';
  type Item = { Id: string; Headline: string; UpdatedDate: string };
  const find = async (contentType: string, words: string) => {
    const body = { contentType: [contentType], query: words };
    return (await call<{ Items: Item[] }>('POST', news, body)).Items;
  };
  const read = async () => {
    const [story] = await find('Top News', 'Houston ship channel');
    const [chart] = await find('Infographic', 'five-year range');
    const picture = await call('GET', `${news}/image/${chart?.Id}`);
    return { story, chart, picture };
  };
  const before = await read();

  const corrected = new Set<string>();
  const socket = new WebSocket(`${service.address.replace('http', 'ws')}/realtime`, token);
  socket.on('message', (data) => corrected.add(JSON.parse(String(data)).message?.id));
  await once(socket, 'open');
  socket.send(JSON.stringify({ action: 'subscribe', dataType: 'articles', criteria: {} }));
  await call('PUT', '/control/live', { pace: 1000 });
  while (![before.story, before.chart].every((item) => corrected.has(item?.Id ?? '')))
    await pause(5);
  await call('PUT', '/control/live', { pace: 0 });
  socket.close();

  const after = await read();
  expect([after.story?.Id, after.chart?.Id]).toEqual([before.story?.Id, before.chart?.Id]);
  expect(after.story?.Headline).not.toBe(before.story?.Headline);
  expect(after.chart?.UpdatedDate).not.toBe(before.chart?.UpdatedDate);
  expect(after.picture).not.toEqual(before.picture);
});
