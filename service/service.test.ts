import { WebSocket } from 'ws';

import { getToken } from '../src/testing/getToken';
import { until } from '../src/testing/waits';
import { startService, type RunningService } from './startService';

let service: RunningService;
let token: string;

const signIn = (username?: string) => getToken(service.address, username);

type Call = {
  method?: string;
  body?: unknown;
  token?: string;
};

const call = (path: string, { method = 'GET', body, token: bearer = token }: Call = {}) =>
  fetch(service.address + path, {
    method,
    headers: {
      authorization: `Bearer ${bearer}`,
      origin: 'null',
      ...(body !== undefined && { 'content-type': 'application/json' }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  });

const core = '/core/tavrin-platform';

type Results = { results: object[] };

type Page = {
  TotalPages: number;
  TotalRecordCount: number;
  Items: Record<string, string>[];
};

async function search(body: object, path = '/news/v1/search') {
  const answer = await call(core + path, { method: 'POST', body });
  return (await answer.json()) as Page;
}

const control = (method: string, path: string, body?: unknown) =>
  call(`/control/${path}`, { method, body });

beforeAll(async () => {
  service = await startService();
});
beforeEach(async () => {
  token = await signIn();
});
afterEach(() => control('POST', 'reset'));
afterAll(() => service.close());

const latest = ['Top News', 'News', 'Market Commentary', 'Spotlight', 'Flash', 'Rationale'];

const allMatch = (pattern: RegExp, { Items }: Page) =>
  Items.length > 3 && Items.every((item) => pattern.test(JSON.stringify(item)));

test.each<[string, object, (page: Page) => unknown, unknown]>([
  [
    'top news come in three pages',
    { page: 3, pageSize: 20, contentType: ['Top News', 'Flash'], subject: [], language: [] },
    ({ TotalPages, TotalRecordCount, Items }) => [TotalPages, TotalRecordCount, Items.length],
    [3, 48, 8],
  ],
  [
    'a Spanish reader gets the translations too',
    { contentType: ['Top News', 'Flash'], language: ['English', 'Spanish'] },
    ({ TotalRecordCount }) => TotalRecordCount,
    50,
  ],
  [
    'words of a translation find it, and others the original alone',
    { query: '铜产量 OR "Chinese steel exports"', language: [] },
    ({ Items }) => Items.map(({ Headline }) => Headline),
    [
      '矿石品位下降，智利铜产量再度下滑',
      'Chinese steel exports pass 10 million mt for third month',
    ],
  ],
  [
    'words may be escaped once more',
    { contentType: latest, query: 'oil%20%22crude%22 ' },
    (page) => allMatch(/crude/i, page),
    true,
  ],
  [
    'empty parts of a query ask for nothing',
    { contentType: latest, query: '() AND (LNG)' },
    (page) => allMatch(/LNG/, page),
    true,
  ],
  [
    'what a reader types need not be well formed',
    { contentType: latest, query: encodeURI('LNG: (cargo "') },
    (page) => allMatch(/cargo/i, page),
    true,
  ],
  [
    'a region stands for its countries',
    { geography: ['Latin America'], contentType: ['News'] },
    (page) => allMatch(/Argentina|Brazil|Chile|Colombia|Guyana|Panama/, page),
    true,
  ],
  [
    'a price symbol finds what was written about it',
    { page: 1, pageSize: 10, contentType: ['SubscriptionNotice'], query: ' PCA123', fromDate: '' },
    (page) => page.TotalRecordCount > 0,
    true,
  ],
  [
    'a day takes its evening with it',
    { contentType: latest, fromDate: '2000-01-01', toDate: new Date().toISOString().slice(0, 10) },
    (page) => page.TotalRecordCount > 300,
    true,
  ],
  [
    'reports show the latest issue of each publication',
    { contentType: ['Reports'], query: '\\"\\"', groupBy: 'publication', pageSize: 200 },
    ({ Items }) => Items.length - new Set(Items.map(({ ReportName }) => ReportName)).size,
    0,
  ],
  [
    'without a group, each file of a report is found by itself',
    { contentType: ['Reports'], publication: ['Crude Oil Weekly Review'] },
    ({ Items }) => Items.map(({ MimeType }) => MimeType?.replace(/.*[.]/, '')),
    ['sheet', 'application/pdf'],
  ],
])('search: %s', async (_name, body, read, expected) => {
  expect(read(await search(body))).toEqual(expected);
});

test('saved records come by their key, page by page, with the members that are asked for', async () => {
  const path = '/menus/user-preferences/v1/configurations/advancedChartingLayout';
  for (const [index, chartType] of ['a', 'b', 'a', 'a'].entries()) {
    const body = { configKey: { chartType, name: String(index) }, payload: { long: true } };
    await call(path, { method: 'POST', body });
  }
  const query = 'configKey={"chartType":"a"}&page=2&pageSize=2&field=id,configkey';
  const { results } = (await (await call(`${path}?${query}`)).json()) as Results;
  expect(results).toEqual([{ id: expect.any(String), configKey: { chartType: 'a', name: '3' } }]);
});

test('articles, pictures and documents lead to each other', async () => {
  const { Items } = await search({ contentType: ['Top News', 'News'], pageSize: 200 });
  const ids = Items.map(({ Id }) => Id);
  expect(new Set(ids).size).toBe(ids.length);

  const links = (Items as { LinkFragment?: unknown }[]).flatMap(
    ({ LinkFragment }) => LinkFragment as { Link: string; LinkType: string }[],
  );
  const read = async (path: string) => (await call(`${core}/news/${path}`)).arrayBuffer();
  const picture = links.find(({ LinkType }) => LinkType === 'Thumbnail');
  const { Content } = JSON.parse(
    Buffer.from(await read(`v1/search/image/${picture?.Link}`)).toString(),
  ) as { Content: string };
  expect(Buffer.from(Content, 'base64').toString()).toMatch(/^<svg/);

  const document = links.find(({ Link }) => Link.startsWith('pdf'));
  const file = await read(`v1/search/stream/${document?.Link}?source=articleAttachments`);
  expect(Buffer.from(file).toString('latin1')).toMatch(/^%PDF[^]*%%EOF\s*$/);

  for (const id of ids.slice(0, 40)) {
    const article = JSON.parse(Buffer.from(await read(`v2/search/article/${id}`)).toString()) as {
      Body: string;
      RelatedArticles: unknown[];
    };
    expect(article.RelatedArticles).toHaveLength(5);
    expect(article.Body).not.toMatch(/[{}]|undefined|NaN/);
    for (const [, image] of article.Body.matchAll(/<img id="([^"]+)"/g)) {
      expect((await call(`${core}/news/v1/search/image/${image}`)).status).toBe(200);
    }
  }
});

test.each([
  ['a path that nobody knows', 'GET', `${core}/nothing`, 404],
  ['an article that nobody wrote', 'GET', `${core}/news/v2/search/article/none`, 404],
  ['a picture outside its folder', 'GET', `${core}/news/v1/search/image/..%2F..%2Fx`, 404],
  ['a body that is not JSON', 'POST', `${core}/news/v1/search`, 400],
  ['a call without a body', 'POST', `${core}/heards/v1/alert`, 400],
  ['a missing token', 'GET', `${core}/news/v1/filters`, 401],
  ['an answer without a body', 'POST', '/control/reset', 204],
])('the browser may read %s', async (name, method, path, status) => {
  const answer = await fetch(service.address + path, {
    method,
    headers: {
      origin: 'null',
      ...(name !== 'a missing token' && { authorization: `Bearer ${token}` }),
      ...(method === 'POST' && { 'content-type': 'application/json' }),
    },
    body: name.includes('JSON') ? '{' : undefined,
  });
  expect(answer.status).toBe(status);
  expect(answer.headers.get('access-control-allow-origin')).toBe('*');
  expect(answer.headers.get('access-control-expose-headers')).toContain(
    'x-symbolhistory-response-code',
  );
  expect(await answer.text()).toMatch(status === 204 ? /^$/ : /"CorrelationId":"[^"]/);
});

test.each([
  ['users/full@example.com/notifications', /\{.*\}$/],
  ['reports', /(?<=but one with )(".*")$/],
])('a wrong call of %s is told what works', async (path, example) => {
  const refusal = await control('POST', path);
  expect(refusal.status).toBeLessThan(500);
  const { Message } = (await refusal.json()) as { Message: string };
  const given: unknown = JSON.parse(example.exec(Message)?.[0] ?? '');
  const body = typeof given === 'string' ? { code: given } : given;
  expect((await control('POST', path, body)).ok).toBe(true);
});

test.each([
  ['POST', 'users/full@example.com/notifications', { dataType: 'NEWS', notification: 'id' }],
  ['POST', 'heards', { sector: 'Oil' }],
  ['POST', 'realtime', { dataType: 'pricing' }],
  ['PUT', 'answers', [{ pth: '/news', status: 500 }]],
])('%s %s refuses %j', async (method, path, body) => {
  expect((await control(method, path, body)).status).toBe(400);
});

test('the first rule that fits answers, as often as it says', async () => {
  await control('PUT', 'answers', [
    { method: 'POST', path: '/news/v1/search$', times: 1, status: 500 },
    { path: 'v1/filters\\?Type=topic', status: 200, body: [{ Name: 'Only' }] },
    { path: '/news/', delay: 60 },
  ]);
  const send = () => call(`${core}/news/v1/search`, { method: 'POST', body: {} });

  expect((await send()).status).toBe(500);
  const start = Date.now();
  expect((await send()).status).toBe(200);
  expect(Date.now() - start).toBeGreaterThanOrEqual(55);
  expect(await (await call(`${core}/news/v1/filters?Type=topic`)).json()).toEqual([
    { Name: 'Only' },
  ]);

  await control('PUT', 'answers', [{ path: '/news/', drop: true }]);
  await expect(send()).rejects.toThrow('fetch failed');

  const requests = (await (await control('GET', 'requests')).json()) as object[];
  expect(requests.at(-1)).toMatchObject({
    method: 'POST',
    base: 'Tavrin',
    path: '/news/v1/search',
    body: {},
    status: null,
  });
});

test.each([
  ['before anything is done', { drop: true }, 0],
  ['once it is done', { drop: 'answer' }, 1],
  ['once it is done, without a word', { drop: 'answer', isPlain: true }, 1],
])('a connection can be cut %s', async (_name, cut, made) => {
  const alerts = `${core}/heards/v1/alert`;
  const alert = { Name: 'cut', Type: 'News', KeyValues: [{ Key: 'sector', Values: ['LNG'] }] };
  await control('PUT', 'answers', [{ method: 'POST', path: '/alert$', ...cut }]);
  await expect(call(alerts, { method: 'POST', body: alert })).rejects.toThrow('fetch failed');

  const stored = (await (await call(`${core}/heards/v2/alert`)).json()) as { Name: string }[];
  expect(stored.filter(({ Name }) => Name === 'cut')).toHaveLength(made);
});

test('a reset takes back what users and tests have changed', async () => {
  const alert = { Type: 'News', KeyValues: [{ Key: 'sector', Values: ['LNG', 'Steel'] }] };
  const sameAlert = { Type: 'News', KeyValues: [{ Key: 'sector', Values: ['Steel', 'LNG'] }] };
  const findAlerts = async () =>
    (await call(`${core}/heards/v1/alert/exist`, { method: 'POST', body: sameAlert })).json();
  const count = async () => (await search({ contentType: ['Top News', 'Flash'] })).TotalRecordCount;
  const hasNews = async () => {
    const answer = await call('/menus/menu-svc/v2/menu?type=custom_pages&route=*');
    const { items } = (await answer.json()) as { items: { code: string; isAuthorized: boolean }[] };
    return items.find(({ code }) => code === 'tvn__news')?.isAuthorized;
  };

  await call(`${core}/heards/v1/alert`, { method: 'POST', body: alert });
  await control('PATCH', 'users/full@example.com', { pages: [] });
  await control('POST', 'realtime', {
    dataType: 'articles',
    message: { id: 'rt-1', contentType: 'Top News', contentGroup: 'News', publication: 'P' },
  });
  expect(await findAlerts()).toHaveLength(1);
  expect([await count(), await hasNews()]).toEqual([49, false]);
  expect((await search({ query: ' id:%20%22rt-1%22' })).Items).toHaveLength(1);

  await control('POST', 'reset');
  token = await signIn();
  expect(await findAlerts()).toEqual([]);
  expect([await count(), await hasNews()]).toEqual([48, true]);
});

test('what was asked for before a reset changes nothing after it', async () => {
  const alerts = `${core}/heards/v1/alert`;
  const alert = { Name: 'late', Type: 'News', KeyValues: [{ Key: 'sector', Values: ['LNG'] }] };
  const make = () => call(alerts, { method: 'POST', body: alert });
  const getRequests = async () =>
    (await (await control('GET', 'requests')).json()) as { path: string }[];
  await control('PUT', 'answers', [{ method: 'POST', path: '/alert$', isHeld: true }]);
  const underWay = make();
  await until(async () => (await getRequests()).some(({ path }) => path.endsWith('alert')));

  await control('POST', 'reset');
  const onItsWay = make();
  expect([(await underWay).status, (await onItsWay).status]).toEqual([401, 401]);
  expect(await getRequests()).toEqual([]);
  token = await signIn();
  const stored = (await (await call(`${core}/heards/v2/alert`)).json()) as { Name: string }[];
  expect(stored.filter(({ Name }) => Name === 'late')).toEqual([]);
});

test('news reach the subscriptions that ask for their kind', async () => {
  const socket = new WebSocket(`${service.address.replace('http', 'ws')}/realtime`, token);
  const frames: { action: string; message?: object }[] = [];
  const waitFor = async (count: number) => {
    while (frames.length < count) await new Promise((resolve) => setTimeout(resolve, 5));
  };
  socket.on('message', (data) => frames.push(JSON.parse(String(data))));
  await new Promise((resolve) => socket.once('open', resolve));
  expect(socket.protocol).toBe(token);

  for (const type of ['News', 'Market Commentary']) {
    const criteria = { key: 'contentType', operator: '$eq', values: [type] };
    socket.send(JSON.stringify({ action: 'subscribe', dataType: 'articles', criteria }));
  }
  await waitFor(2);
  const message = { id: 'n1', contentType: 'News', contentGroup: 'News', publication: 'P' };
  const answer = await control('POST', 'realtime', { dataType: 'articles', message });
  expect(await answer.json()).toEqual({ sent: 1 });
  await waitFor(3);
  expect(frames[2]).toMatchObject({ action: 'data', statusCode: 200, message });
  socket.close();
});

test('menus lock what a user has not bought', async () => {
  const read = async (query: string, bearer = token) => {
    const answer = await call(`/menus/menu-svc/v2/menu?${query}`, { token: bearer });
    return JSON.stringify(await answer.json());
  };
  const route = encodeURIComponent('#tavrin/topic?serviceline=Crude%20Oil&topic=Dubai');
  const left = await read(`type=left&route=${route}`);
  expect(left).toContain('"title":"Dated Brent"');
  expect(left).toContain('keySector=Crude%20Oil');

  const newsOnly = await signIn('news@example.com');
  expect(await read('type=top&route=*')).toMatch(/"title":"Crude"[^}]*"isAuthorized":true/);
  expect(await read('type=top&route=*', newsOnly)).toMatch(
    /"title":"Crude"[^}]*"isAuthorized":false/,
  );

  const all = '"isAuthorized":';
  const widgets = `type=action&route=${encodeURIComponent('#tavrin/workspace')}`;
  for (const [bearer, isAllowed] of [
    [token, true],
    [newsOnly, false],
  ] as const) {
    expect((await read('type=top&route=*', bearer)).includes('workspace')).toBe(isAllowed);
    expect(await read(widgets, bearer)).toContain(`${all}${isAllowed}`);
    expect(await read(widgets, bearer)).not.toContain(`${all}${!isAllowed}`);
  }
});

test('users in China get insights for news, in all that names a content type', async () => {
  const inChina = await signIn('china@example.com');
  const read = async <Answer>(path: string, bearer: string, body?: unknown) => {
    const answer = await call(path, { token: bearer, method: body ? 'POST' : 'GET', body });
    return (await answer.json()) as Answer;
  };
  const news = `${core}/news`;
  const names = [
    { bearer: token, menu: 'News & Insights', types: ['News', 'Top News'] },
    { bearer: inChina, menu: 'Insights', types: ['Insights', 'Top Insights'] },
  ];
  const counts = names.map(async ({ bearer, menu, types }) => {
    const left = `/menus/menu-svc/v2/menu?type=left&route=${encodeURIComponent('?serviceline=LNG')}`;
    expect((await read<{ items: { title: string }[] }>(left, bearer)).items[0]?.title).toBe(menu);

    const offered = await read<{ Name: string }[]>(`${news}/v1/filters/contenttypes`, bearer);
    const [facet] = await read<{ Values: { Value: string }[] }[]>(
      `${news}/v3/search/facets?Name=contentType`,
      bearer,
    );
    for (const listed of [
      offered.map(({ Name }) => Name),
      (facet?.Values ?? []).map(({ Value }) => Value),
    ])
      expect(listed.filter((name) => /(News|Insights)$/.test(name)).sort()).toEqual(types);

    const search = { contentType: types, pageSize: 500 };
    const { Items } = await read<Page>(`${news}/v1/search`, bearer, search);
    expect([...new Set(Items.map(({ ContentType }) => ContentType))].sort()).toEqual(types);
    const article = await read<{ ContentType: string }>(
      `${news}/v2/search/article/${Items[0]?.Id}`,
      bearer,
    );
    expect(types).toContain(article.ContentType);
    return Items.length;
  });
  const [everywhere, here] = await Promise.all(counts);
  expect(here).toBe(everywhere);
});

test('the alert feed is empty for somebody without alerts', async () => {
  const count = async (bearer = token) => {
    const path = '/core/realtime/notifications-history/alert-feeds';
    return ((await (await call(path, { token: bearer })).json()) as Results).results.length;
  };
  expect(await count()).toBeGreaterThan(50);
  expect(await count(await signIn('lme@example.com'))).toBe(0);
});

test('an entry that is put into an alert feed by its code has the name and the price', async () => {
  const entry = { dataType: 'PRICING', notification: { symbol: 'PCA123', value: '1.23' } };
  await control('POST', 'users/full@example.com/notifications', entry);
  const feed = await call('/core/realtime/notifications-history/alert-feeds', { token });
  const [newest] = ((await feed.json()) as Results).results;
  const notification = { symbol: 'PCA123', description: 'Dated Brent', value: '1.23' };
  expect(newest).toMatchObject({ notification });
});

test('twenty times the articles start at once and are searched in a moment', async () => {
  const small = service;
  // CPU time, because other processes would keep it waiting. What this one still does for earlier
  // tests counts too, so a search may need another try.
  const measure = () => {
    const start = process.cpuUsage();
    return () => process.cpuUsage(start).user / 1000;
  };
  const getStartTime = measure();
  const large = await startService({ seedScale: 20 });
  try {
    expect(getStartTime()).toBeLessThan(2000);
    service = large;
    token = await signIn();
    const { TotalRecordCount } = await search({ contentType: ['Top News', 'Flash'] });
    expect(TotalRecordCount).toBeGreaterThan(800);

    const queries = ['crude', 'LNG', 'steel mill', 'wheat', 'tanker'];
    let turn = 0;
    await until(async () => {
      const getTime = measure();
      await search({ query: queries[(turn += 1) % queries.length] });
      return getTime() < 120;
    });
  } finally {
    service = small;
    await large.close();
  }
});
