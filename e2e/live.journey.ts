import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { cards, readOn } from './feed';
import { type App, closeBrowser, showPage, signIn, withApp, withNews } from './harness';
import { eventually, getRestingBox, untilQuiet, untilSheetRests } from './waits';

after(closeBrowser);

const notice = { contentType: 'Top News', contentGroup: 'News', publication: 'Oil' };

/** Brings out an article that nobody is told of. */
const bringOut = ({ control }: App, id: string, contentType = notice.contentType) =>
  control('POST', 'realtime', { dataType: 'articles', message: { ...notice, id, contentType } });

/**
 * A page of the tabs that is not in front stands beside the window. One question that waits for
 * nothing, since the page may turn between two.
 */
const isInSight = (card: Locator) =>
  card.evaluateAll((drawn) =>
    drawn.some((one) => {
      const { x } = one.getBoundingClientRect();
      return x >= 0 && x < 390;
    }),
  );

test('a feed is where it was left, with what is new above it', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const card = await readOn(page);
    const { y } = await getRestingBox(card);
    const tabs = page.getByTestId('topNews');
    const place = await getRestingBox(tabs);

    for (const tab of ['allNews', 'tab-button-search']) {
      await page.getByTestId(tab).filter({ visible: true }).click();
      await eventually(async () => assert.ok(!(await isInSight(card))));
      await bringOut(app, `during ${tab}`);
      const back = tab === 'allNews' ? 'topNews' : 'tab-button-news';
      await page.getByTestId(back).filter({ visible: true }).click();
      await eventually(async () => assert.ok(await isInSight(card)));
      await page.getByText(/^\d+ New$/).waitFor();
      assert.ok(Math.abs((await getRestingBox(card)).y - y) < 2, `after ${tab} the card has moved`);
      assert.deepEqual(await getRestingBox(tabs), place);
    }
  }));

test('who goes up to a new article sees also the one that arrives on the way', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await readOn(page);
    await bringOut(app, 'first');
    await page.getByText('1 New').click();
    const found = page.waitForResponse(
      (answer) => answer.request().postData()?.includes('second') ?? false,
    );
    await bringOut(app, 'second');
    const { Items } = await (await found).json();
    const card = cards(page).filter({ hasText: Items[0].Headline }).first();
    await card.waitFor();
    const { y } = await getRestingBox(card);
    assert.ok(y > 0, `the card is at ${y}`);
  }));

test('an article that comes out while the first page is on its way is in the list', () =>
  withApp({}, async ({ page, publish }) => {
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    await page.route('**/news/v1/search', async (route) => {
      const isFirstPage = route.request().postData()?.includes('"pageSize":20,');
      if (!isFirstPage) return route.fallback();
      const response = await route.fetch();
      await arrival;
      return route.fulfill({ response });
    });
    await signIn(page);
    await publish('articles', { ...notice, id: 'meanwhile' });
    const found = page.waitForResponse(
      (answer) => answer.request().postData()?.includes('meanwhile') ?? false,
    );
    arrive();
    const { Items } = await (await found).json();
    await cards(page).filter({ hasText: Items[0].Headline }).first().waitFor();
  }));

test('an open article stays while the app is left and its list moves on', () =>
  withApp({}, async (app) => {
    const { page, control } = app;
    // The token runs out again and again.
    await control('PUT', 'token', { lifetime: 60 });
    await signIn(page);
    await cards(page).first().waitFor();
    const card = await readOn(page);
    const headline = (await card.getByTestId('news-item').innerText()).split('\n')[0] ?? '';
    const { y } = await getRestingBox(card);
    await card.getByTestId('news-item').click();
    const open = page.getByRole('dialog').getByText(headline, { exact: true }).first();
    // The sheet stands still below the window until it slides in.
    await untilSheetRests(page);
    const place = await getRestingBox(open);

    for (const id of ['first', 'second']) {
      await showPage(page, 'hidden');
      await bringOut(app, id);
      await showPage(page, 'visible');
      await page.getByText(/^\d New$/).waitFor({ state: 'attached' });
      assert.deepEqual(await getRestingBox(open), place);
    }
    await page.keyboard.press('Escape');
    await open.waitFor({ state: 'hidden' });
    const move = (await getRestingBox(card)).y - y;
    assert.ok(Math.abs(move) < 2, `the card has moved by ${move}`);
  }));

const follow = (page: Page, link: string) =>
  page.evaluate((hash) => {
    window.location.hash = hash;
  }, `#tavrin/${link}`);
const press = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).click();

/** Articles of all markets, of which some belong to each list. */
const bringOutMany = async (app: App, contentType: string) => {
  for (let count = 0; count < 60; count += 1) {
    await bringOut(app, `${contentType} ${count}`, contentType);
  }
};
const assess = ({ control }: App) =>
  control('POST', 'realtime', {
    dataType: 'pricing',
    message: { symbol: 'PCA123', value: '81.07', dateTime: new Date().toISOString() },
  });
const reportHeards = ({ control }: App) => control('POST', 'heards', { count: 5 });
const openWorkspace = async (page: Page) => {
  await follow(page, 'workspace');
  await page.getByTestId('workspace-card').first().waitFor();
};
/** The rows of an embedded table. */
const tableRows = (page: Page) =>
  page.getByTestId('widget-scene').frameLocator('iframe').locator('[role=row]:not(.header)');

type LiveList = {
  name: string;
  open: (page: Page) => Promise<unknown>;
  getRows?: (page: Page) => Locator;
  /** What happens while the sockets are closed. */
  happen: (app: App) => Promise<unknown>;
};

const lists: LiveList[] = [
  {
    name: 'top news',
    open: async () => {},
    happen: (app) => bringOut(app, 'missed'),
  },
  {
    name: 'latest news',
    open: (page) => press(page, 'allNews'),
    happen: (app) => bringOut(app, 'missed', 'News'),
  },
  {
    name: 'commentary of a price',
    async open(page) {
      await follow(page, 'priceprofile?symbol=PCA123');
      await press(page, 'priceProfile/commentary');
    },
    happen: (app) => bringOutMany(app, 'Market Commentary'),
  },
  {
    name: 'news of a topic page',
    async open(page) {
      // The tabs of a page depend on the menu of its service line.
      await press(page, 'tab-button-menu');
      await page
        .getByTestId(/^commodity-markets-menu-button/)
        .first()
        .click();
      await page.getByTestId('Oil-sub-menu-button').first().click();
      await page.getByText('Dubai', { exact: true }).filter({ visible: true }).last().click();
      await press(page, 'topicPage/news');
    },
    happen: (app) => bringOutMany(app, 'News'),
  },
  {
    name: 'prices of a topic page',
    open: (page) => follow(page, 'topic?serviceline=Crude%20Oil&topic=Dated%20Brent'),
    happen: assess,
  },
  {
    name: 'prices of a watchlist',
    open: (page) => press(page, 'tab-button-watchlist'),
    happen: assess,
  },
  {
    name: 'prices of a search',
    async open(page) {
      await press(page, 'tab-button-search');
      await page.getByTestId('search-input').fill('PCA123');
      await page.keyboard.press('Enter');
    },
    happen: assess,
  },
  {
    name: 'heards',
    open: (page) => follow(page, 'landingpage?path=heards'),
    happen: reportHeards,
  },
  {
    name: 'client events',
    open: (page) => follow(page, 'clientEvents?keySector=LNG'),
    happen: (app) => bringOutMany(app, 'Webinar'),
  },
  {
    name: 'prices of a workspace',
    async open(page) {
      await openWorkspace(page);
      await press(page, 'expand-Crude morning');
    },
    getRows: tableRows,
    happen: assess,
  },
  {
    name: 'heards of a workspace',
    async open(page) {
      await openWorkspace(page);
      await press(page, 'expand-Bids and offers');
    },
    getRows: tableRows,
    happen: ({ control }) => control('POST', 'heards', { count: 60, isStructured: true }),
  },
];

describe('nothing is missing after ten seconds without a socket', { concurrency: 4 }, () => {
  const getDrawnRows = (page: Page) => page.locator('[data-index]').filter({ visible: true });
  for (const { name, open, getRows = getDrawnRows, happen } of lists) {
    test(name, () =>
      withNews({}, async (app) => {
        const { page, control } = app;
        await open(page);
        const rows = getRows(page);
        await rows.first().waitFor();
        await untilQuiet(app);
        await eventually(async () =>
          assert.ok((await control('DELETE', 'realtime?seconds=10')).closed > 0),
        );
        const read = async () => (await rows.allInnerTexts()).join('\n');
        const before = await read();
        await happen(app);
        await eventually(async () => assert.notEqual(await read(), before));
      }),
    );
  }
});

const quietLists: Pick<LiveList, 'name' | 'open' | 'happen'>[] = [
  {
    name: 'spotlights',
    open: (page) => follow(page, 'spotlights?keySector=Crude%20Oil'),
    happen: (app) => bringOutMany(app, 'Spotlight'),
  },
  {
    name: 'subscriber notes',
    open: (page) => follow(page, 'subscriberNotes?keySector=Crude%20Oil'),
    happen: (app) => bringOutMany(app, 'SubscriptionNotice'),
  },
  {
    name: 'infographics',
    open: (page) => press(page, 'infographics'),
    happen: (app) => bringOut(app, 'new', 'Infographic'),
  },
];

describe('a reader who comes back sees at the top what is new', { concurrency: 3 }, () => {
  for (const { name, open, happen } of quietLists) {
    test(name, () =>
      withNews({}, async (app) => {
        const { page } = app;
        await open(page);
        const first = page.locator('[data-index="0"]:not([inert] *)').filter({ visible: true });
        await eventually(async () => assert.ok(await isInSight(first)));
        await untilQuiet(app);
        const before = await first.innerText();
        await showPage(page, 'hidden');
        await happen(app);
        await showPage(page, 'visible');
        await eventually(async () => {
          assert.notEqual(await first.innerText(), before);
          assert.ok(((await first.boundingBox())?.y ?? -1) > 0);
        });
      }),
    );
  }
});
