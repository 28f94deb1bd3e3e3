import { getToken } from '../src/testing/getToken';
import { startService, type RunningService } from './startService';

let service: RunningService;
let token: string;

const core = '/core/tavrin-platform/search/v1';

const call = (path: string, body?: unknown) =>
  fetch(service.address + path, {
    method: body === undefined ? 'GET' : 'POST',
    headers: {
      authorization: `Bearer ${token}`,
      origin: 'null',
      ...(body !== undefined && { 'content-type': 'application/json' }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  });

const read = async <Answer>(path: string, body?: unknown) =>
  (await (await call(core + path, body)).json()) as Answer;

type Row = Record<'Symbol' | 'Price' | 'High' | 'Low' | 'DeltaPrice' | 'AssessmentDate', string>;
type SymbolPage = { TotalRecordCount: number; Items: Row[] };
type Points = [time: number, value: number][];

const findRows = (query: string, pageSize = 10) =>
  read<SymbolPage>('/symbol/search', { query, page: 1, pageSize, appendAstericks: true });

async function reset() {
  await call('/control/reset', {});
  token = await getToken(service.address);
}

beforeAll(async () => {
  service = await startService();
  token = await getToken(service.address);
});
afterAll(() => service.close());

test.each([
  ['', 407],
  ['Code IN (PCX001)', 1],
  ['Code IN ("PCX001","PCA123","NOBODY")', 2],
  ['dated brent', 1],
  // The names of its grades do not say so.
  ['polyethylene', 11],
  // Nor do newcomers know the names of the trade.
  ['jet fuel', 6],
  ['diesel', 17],
  ['petrol', 6],
])('the query "%s" finds %i symbols', async (query, count) => {
  expect((await findRows(query)).TotalRecordCount).toBe(count);
});

test.each(['bre', 'dub', 'PCA', 'dated bre'])('"%s" finds what begins so', async (typed) => {
  const { Items, TotalRecordCount } = await findRows(typed, 50);
  const suggestions = await read<object[]>(`/symbol/autocomplete?query=${typed}&pageSize=500`);
  const lastWord = new RegExp(`\\b${typed.split(' ').at(-1)}`, 'i');
  expect(Items.filter((item) => !lastWord.test(JSON.stringify(item)))).toEqual([]);
  expect(TotalRecordCount).toBeGreaterThan(0);
  expect(suggestions).toHaveLength(TotalRecordCount);
});

test.each(['symbols', 'curves'])('a chart offers %s for half a word', async (kind) => {
  const find = (typed: string) =>
    read<{ results: object[] }>(`/advancedcharting/${kind}?query=${typed}`);
  const { results } = await find('Henry');
  expect(results).not.toEqual([]);
  expect((await find('hen')).results).toEqual(expect.arrayContaining(results));
});

test('a price has the members that are asked for, and no others', async () => {
  const findMembers = async (metadata?: string) => {
    const search = { query: 'Code IN (PCA123)', priceAssessments: { metadata } };
    const { Items } = await read<SymbolPage>('/symbol/search', search);
    return Object.keys(Items[0] ?? {});
  };
  expect(await findMembers('Description,uom,Nothing')).toEqual(['Symbol', 'Description', 'UOM']);
  expect(await findMembers('')).toEqual(expect.arrayContaining(['Price', 'MDC_CODE', 'Geography']));
});

test('prices of gas come before those of gasoil', async () => {
  const texts = (await findRows('gas', 400)).Items.map((item) => JSON.stringify(item));
  const isGas = texts.map((text) => /\bgas\b/i.test(text));
  expect(isGas).toContain(false);
  expect(isGas.lastIndexOf(true)).toBeLessThan(isGas.indexOf(false));
});

test('every price lies between its low and its high, and its history ends with it', async () => {
  const { Items } = await findRows('', 400);
  expect(new Set(Items.map(({ Symbol }) => Symbol)).size).toBe(400);
  for (const { Price, High, Low } of Items) {
    expect(Number(Low)).toBeLessThanOrEqual(Number(Price));
    expect(Number(Price)).toBeLessThanOrEqual(Number(High));
  }
  // Studies of the volume would stay near 0 if prices were always in the middle.
  const places = Items.map(({ Price, High, Low }) => (+Price - +Low) / (+High - +Low));
  expect(places.filter((place) => place < 0.3 || place > 0.7).length).toBeGreaterThan(100);

  const [brent] = (await findRows('Code IN (PCA123)')).Items;
  const history = await read<Points>('/chart/highcharts?Symbol=PCA123&ToDate=');
  const [before, last] = history.slice(-2);
  expect(last?.[1].toFixed(2)).toBe(brent?.Price);
  expect(((last?.[1] ?? 0) - (before?.[1] ?? 0)).toFixed(2)).toBe(brent?.DeltaPrice);
  expect(new Date(last?.[0] ?? 0).toISOString().slice(0, 19)).toBe(brent?.AssessmentDate);

  const days = history.map(([time]) => new Date(time));
  expect(days.filter((day) => [0, 6].includes(day.getUTCDay()))).toEqual([]);
  expect(days.filter((day) => day.getUTCMonth() === 11 && day.getUTCDate() === 25)).toEqual([]);
  expect(history.length).toBeGreaterThan(6 * 250);
});

test('a history is cut to the days that are asked for', async () => {
  const all = await read<Points>('/chart/highcharts?Symbol=PCA123');
  const [first, last] = [all.at(-20), all.at(-10)].map((point) => point?.[0] ?? 0);
  const toDay = (time = 0) => new Date(time).toISOString().slice(0, 10).replaceAll('-', '');
  const path = `/chart/highcharts?Symbol=PCA123&FromDate=${toDay(first)}&ToDate=${toDay(last)}`;
  expect(await read(path)).toEqual(all.slice(-20, -9));
});

test('the browser may read that a history is withheld', async () => {
  const codeOf = async (symbol: string) => {
    const answer = await call(`${core}/chart/highcharts?Symbol=${symbol}`);
    expect(answer.headers.get('access-control-expose-headers')).toContain(
      'x-symbolhistory-response-code',
    );
    return [answer.headers.get('x-symbolhistory-response-code'), (await answer.json()).length > 0];
  };
  const { Items } = await findRows('LNG', 100);
  const withheld = Items.filter(({ Symbol }) => Symbol.startsWith('LNG')).at(-1);
  expect(await codeOf('PCA123')).toEqual(['OK', true]);
  expect(await codeOf(withheld?.Symbol ?? '')).toEqual(['HISTORY-NOT-AUTHORIZED', false]);
});

test('every issue of a report says what the price says', async () => {
  const [brent] = (await findRows('Code IN (PCA123)')).Items;
  const readIssue = async () => {
    const search = { contentType: ['Market Reports'], publication: ['Crude Oil Daily'] };
    const path = core.replace('/search/v1', '/news/v1/search');
    const { Items } = (await (await call(path, search)).json()) as { Items: { Id: string }[] };
    const text = await (await call(`${path}/stream/${Items[0]?.Id}`)).text();
    return [Items[0]?.Id, /\(Dated Brent +([\d.]+) /.exec(text)?.[1]];
  };
  const [first, value] = await readIssue();
  await call('/control/realtime', {
    dataType: 'pricing',
    message: { symbol: 'PCA123', value: '12.34', dateTime: brent?.AssessmentDate },
  });
  await call('/control/reports', { code: 'PGAD' });
  const [second, later] = await readIssue();
  expect(second).not.toBe(first);
  expect([value, later]).toEqual([brent?.Price, '12.34']);
  await reset();
});

test('the market on close holds no orders from the future', async () => {
  const DAY = 86_400_000;
  const readTimes = async (time: number) => {
    const day = new Date(time).toISOString().slice(0, 10);
    const path = `/search/v2/chart/tradedataBOT?market=ASIA+Crude+Partial&orderdate=${day}`;
    const answer = await call(core.replace('/search/v1', path));
    const { TradeDataBOT } = (await answer.json()) as { TradeDataBOT: { UpdateTime: string }[] };
    return TradeDataBOT.map(({ UpdateTime }) => Date.parse(`${UpdateTime}Z`));
  };
  const now = Date.now();
  const days = await Promise.all([now - DAY, now, now + DAY].map(readTimes));
  expect(days[0]?.length).toBeGreaterThan(0);
  expect(Math.max(...days.flat())).toBeLessThanOrEqual(Date.now());
});

type Strips = { TradeData: { Strip: string; MarketMakers: { Data: Trade[] }[] }[] };
type Trade = Record<'UpdateTime' | 'MarketMakerMnemonic' | 'CounterPartyMnemonic', string> & {
  OrderQuantity: number;
};

test('positions have two companies that trade both ways, also on a morning, and add up over days', async () => {
  const today = new Date().toISOString().slice(0, 10);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.parse(`${today}T06:00:00Z`));
  // At night, the one from before has expired by then.
  token = await getToken(service.address);
  const readTrades = async (isCumulative: boolean) => {
    const path = `/search/v2/chart/tradedata?market=EU+BFOE&orderdate=${today}&isCumulative=${isCumulative}`;
    const answer = await call(core.replace('/search/v1', path));
    const [strip] = ((await answer.json()) as Strips).TradeData;
    const orders = strip?.MarketMakers.flatMap(({ Data }) => Data) ?? [];
    const trades = orders.filter(({ CounterPartyMnemonic }) => CounterPartyMnemonic);
    const volumeOf = (buyer: string) =>
      trades
        .filter(({ MarketMakerMnemonic }) => MarketMakerMnemonic === buyer)
        .reduce((sum, { OrderQuantity }) => sum + OrderQuantity, 0);
    const days = new Set(trades.map(({ UpdateTime }) => UpdateTime.slice(0, 10)));
    return { days: days.size, volumes: ['OHAR', 'SMRD'].map(volumeOf) };
  };
  const [ofDay, ofDays] = [await readTrades(false), await readTrades(true)];
  clock.mockRestore();
  token = await getToken(service.address);
  expect(ofDay).toEqual({ days: 1, volumes: [600, 300] });
  expect(ofDays.days).toBeGreaterThan(1);
  expect(ofDays.volumes[0]).toBeGreaterThan(600);
});

test('the correction of a day leaves the price of the next day and its range', async () => {
  const readRow = async () => {
    const [row] = (await findRows('Code IN (PCA123)')).Items;
    return [row?.AssessmentDate, row?.Price, row?.High, row?.Low];
  };
  const before = await readRow();
  const history = await read<Points>('/chart/highcharts?Symbol=PCA123');
  const dateTime = new Date(history.at(-2)?.[0] ?? 0).toISOString();
  const message = { symbol: 'PCA123', value: '12.34', dateTime };
  await call('/control/realtime', { dataType: 'pricing', message });
  expect(await readRow()).toEqual(before);
  await reset();
});

test('a live price is found everywhere until the reset', async () => {
  const readPrice = async () => {
    const { Price } = await read<Row>('/symbol/PCA123_c/symbolPricing', { bates: ['c'] });
    const { Items } = await read<{ Items: { Lead: string }[] }>('/search/rationale?Symbol=PCA123');
    return [Price, Items[0]?.Lead.includes(`$${Price}/b`)];
  };
  const before = await readPrice();
  const message = { symbol: 'PCA123', value: '81.07', dateTime: new Date().toISOString() };
  await call('/control/realtime', { dataType: 'pricing', message });
  expect(await readPrice()).toEqual(['81.07', true]);
  await reset();
  expect(await readPrice()).toEqual(before);
  expect(before).toEqual([expect.stringMatching(/^\d+\.\d\d$/), true]);
});
