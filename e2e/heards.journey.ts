/*
 * Drives the app in a browser through its heards, first as a list on the landing page, then in the
 * workspace as a list and as a table within an iframe. Each test compares what the page asks for,
 * by search or by websocket subscription, with what it shows. Heards are published through
 * `control`, and `watchSubscriptions` holds them back until the page has the expected
 * subscription. The watcher sees just the sockets opened after its call, so it has to be set up
 * before the heards are opened. The last two tests replace the server's answers with three
 * numbered pages to follow how the table loads on.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { scrollBy } from './feed';
import { type App, closeBrowser, restart, showPage, signIn, withNews } from './harness';
import { eventually, getRestingBox } from './waits';

after(closeBrowser);

type Search = { path: string; body: Record<string, string | number> };

/**
 * Hidden copies are dropped before the last match is taken, so a hidden one further down the
 * document cannot be picked. The match is exact: '3 new Heards' does not find a longer text that
 * contains it.
 */
const shown = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const pressId = (page: Page, id: string) =>
  page.getByTestId(id).filter({ visible: true }).last().click();
const heards = (page: Page) => page.getByTestId('heard-item').filter({ visible: true });

/** The searches that the steps cause. */
async function searchAfter(page: Page, steps: () => Promise<unknown>) {
  // The wait begins before the steps run, since an answer that came during them would otherwise be
  // missed. The pattern ends at `heards`, and the first answer that fits is taken.
  const [answer] = await Promise.all([page.waitForResponse(/search\/heards$/), steps()]);
  const { Items }: { Items: { Body: string }[] } = await answer.json();
  // Turns the markup of a body into the text that a card shows, so that both can be compared:
  // `<p>A &amp; B</p>` becomes `A & B`.
  const texts = Items.map(({ Body }) => Body.replace(/<\/?p>/g, '').replaceAll('&amp;', '&'));
  return { asked: answer.request().postDataJSON() as Search['body'], texts };
}

/** Records the app's subscriptions, and publishes heards as soon as the app has subscribed. */
function watchSubscriptions({ page, control }: App) {
  // Maps each answered socket to the frame that the page had sent last when a frame came in.
  const open = new Map<object, string>();
  page.on('websocket', (socket) => {
    let criteria = '';
    socket.on('framesent', ({ payload }) => (criteria = String(payload)));
    // A socket counts from the first frame it receives, not from its opening, so a subscription is
    // not taken as standing before the server has replied on it.
    socket.on('framereceived', () => open.set(socket, criteria));
    socket.on('close', () => open.delete(socket));
  });
  // Polls until the condition holds for the heards subscriptions. Sockets for other data types are
  // left out of what the condition sees, though the failure message lists them too.
  const until = async (isReached: (subscriptions: string[]) => boolean) => {
    const deadline = Date.now() + 30_000;
    while (
      !isReached([...open.values()].filter((frame) => /"dataType":"\w*heards"/i.test(frame)))
    ) {
      assert.ok(Date.now() < deadline, `Subscribed are: ${[...open.values()].join('\n')}`);
      // Waiting for a frame of the page also gives the socket events their turn; without an await
      // in the loop the map could not change.
      await page.evaluate(() => new Promise(requestAnimationFrame));
    }
  };
  return {
    until,
    async report(wanted: RegExp, order: object) {
      // Exactly one subscription has to be left, and it must match. After a change of filter this
      // waits until the former one is closed, so the heards cannot reach the page through outdated
      // criteria.
      await until((all) => all.length === 1 && wanted.test(all[0] ?? ''));
      return control('POST', 'heards', order);
    },
  };
}

/** The texts of the visible cards, from top to bottom. */
const readCards = (page: Page) =>
  heards(page).evaluateAll((cards) =>
    cards
      .map((card) => ({ top: card.getBoundingClientRect().top, text: card.textContent ?? '' }))
      .filter(({ top }) => top > 0)
      .sort((one, other) => one.top - other.top)
      .map(({ text }) => text),
  );

/** A subscription with all three lists of the user's rights. */
const entitled = /"\$or".*"\$in"/;

test('heards are filtered, held back and let in, and the reader keeps the place', () =>
  withNews({}, async (app) => {
    const { page, control, getRequests } = app;
    const live = watchSubscriptions(app);
    // The names of the regions come half a second late. A search that did not wait for them would
    // show below, either by an incomplete `Region` or by a second request.
    await control('PUT', 'answers', [{ path: '/filters/regions', delay: 500 }]);
    const open = () => page.evaluate('location.hash = "#tavrin/landingpage?path=heards"');
    const first = await searchAfter(page, open);
    assert.equal(
      first.asked.Region,
      'Africa,Americas,Asia Pacific,Europe,Middle East,Global,Other',
    );
    // The second pair of brackets holds the keyword: it is empty here, and becomes `(bid)` once
    // the filter is set at the end of this test.
    assert.equal(first.asked.query, '() AND ()');
    await heards(page).first().waitFor();
    assert.equal((await getRequests(/search\/heards/)).length, 1);

    await page.getByLabel('pause', { exact: true }).click();
    await shown(page, 'New Heards Will Appear Here').waitFor();
    // While the list is paused the three heards are counted on the play button instead of being
    // shown.
    await live.report(entitled, { count: 3 });
    await page.getByLabel('play 3 new heards').waitFor();
    await showPage(page, 'hidden');
    // A hidden page gives up its subscription. Coming back then causes a new search, whose texts
    // are the ones compared below.
    await live.until((all) => all.length === 0);
    const { texts } = await searchAfter(page, () => showPage(page, 'visible'));
    await page.getByLabel('play 3 new heards').click();
    await page.getByTestId('expand-button-icon').waitFor({ state: 'hidden' });
    // Index 3 is the fourth text, the first one after as many as were held back. Once it is
    // visible, the top of the list can be compared.
    await shown(page, texts[3] ?? '').waitFor();
    // The cards are ordered by their place on screen, not by their place in the document, and
    // those whose top edge is at or above the top of the window are left out.
    const cards = await readCards(page);
    texts.slice(0, 4).forEach((text, place) => assert.ok(cards[place]?.startsWith(text), text));

    // The wheel turns whatever lies under the pointer, so the pointer has to be over the list
    // first.
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, 1500);
    const read = shown(page, texts[14] ?? '');
    await read.hover();
    // The place of the card being read is taken before new heards arrive. Afterwards it may differ
    // by less than 2 pixels, so what arrives must not push the card down.
    const before = await getRestingBox(read);
    await live.report(entitled, { count: 3 });
    await shown(page, '3 new Heards').waitFor();
    assert.ok(Math.abs((await getRestingBox(read)).y - before.y) < 2);
    await shown(page, '3 new Heards').click();
    await shown(page, '3 new Heards').waitFor({ state: 'hidden' });
    await scrollBy(page, 20);
    await live.report(entitled, { count: 2 });
    // The count begins anew after the click: two more heards are announced as 2, not as 5.
    await shown(page, '2 new Heards').click();
    await shown(page, '2 new Heards').waitFor({ state: 'hidden' });

    await page.getByLabel('pause', { exact: true }).click();
    await pressId(page, 'heards-filter-button-icon');
    await page.getByTestId('keyword-input').fill('bid');
    await pressId(page, 'filter-item-period');
    await shown(page, 'Last 4 Hours').click();
    await pressId(page, 'Done-btn');
    await searchAfter(page, () => pressId(page, 'Apply-btn'));
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    // The search alone does not show that the live heards are filtered as well, so the keyword
    // must also turn up in a subscription.
    await live.until((all) => all.some((frame) => frame.includes('"bid"')));

    // Without the names of the regions nothing can be searched, which must be shown as a failure
    // and not as an empty list.
    await control('PUT', 'answers', [{ path: '/filters/regions', status: 404 }]);
    await restart(page);
    await signIn(page);
    await page.getByTestId('tab-button-menu').waitFor();
    await open();
    // The list was paused before the restart, and a play button without a count shows that this
    // has been kept. The exact match rules out a label such as 'play 3 new heards'.
    await page.getByLabel('play', { exact: true }).waitFor();
    await page.getByTestId('heards-error').waitFor();
    // An empty list of rules takes the 404 away again, so that the retry can get the regions.
    await control('PUT', 'answers', []);
    const { asked } = await searchAfter(page, () => shown(page, 'Retry').click());
    // Converts milliseconds to hours. The seconds that pass between search and check are rounded
    // away: 4.002 becomes 4. The keyword and the period thus have to outlast the restart.
    const hours = (Date.now() - Date.parse(String(asked.FromDate))) / 3_600_000;
    assert.deepEqual(
      [asked.query, asked.Region, Math.round(hours)],
      ['() AND (bid)', first.asked.Region, 4],
    );
  }));

test('in a workspace each tab hears its own heards, and a table those of its market', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page } = app;
    const live = watchSubscriptions(app);
    const card = (title: string) => page.getByTestId(`expand-${title}`);
    await page.evaluate('location.hash = "#tavrin/workspace"');

    await card('Heard today').click();
    // Waits for the subscription of the opened card, so that the one expected further down can
    // only come from the change of tab.
    await live.until((all) => all.length === 1);
    const oil = await searchAfter(page, () => shown(page, 'Oil heards').click());
    assert.equal(oil.asked.Commodity, 'Oil');
    // The subscription now names Oil, so a heard about Steel must be sent to nobody.
    const [steel] = await live.report(/"values":\["Oil"\]/, { sector: 'Steel' });
    assert.equal(steel.sent, 0);
    await heards(page)
      .filter({ hasText: oil.texts[0]?.split(',')[0]?.split(':')[0] })
      .last()
      .click();
    await shown(page, oil.texts[0] ?? '').waitFor();
    await pressId(page, 'close-button-icon');
    await page.getByLabel(/Heards collapse$/).click();
    // Collapsing the card ends its subscription, so the table opened next starts without any.
    await live.until((all) => all.length === 0);

    await card('Bids and offers').click();
    const grid = page.getByTestId(/-structured-grid-view$/).frameLocator('iframe');
    await grid.getByText('HEADLINE').waitFor();
    await pressId(page, 'heards-filter-button-icon');
    await page.getByTestId('filter-item-Geography').waitFor();
    // As long as nothing has been changed, there is nothing to apply.
    assert.ok(await page.getByRole('button', { name: 'Apply' }).isDisabled());
    await pressId(page, 'filter-item-Market');
    await shown(page, 'Steel').click();
    await pressId(page, 'Done-btn');
    // The ampersand shows whether the keyword is encoded: left as it is, it would end the
    // parameter, and `q` would not come back whole below.
    await page.getByTestId('keyword-input').fill('heard & at');
    // Not awaited here, because the request comes from the press in the next line; waiting first
    // would block the test.
    const asked = page.waitForRequest(/v1\/data\?filter/);
    await pressId(page, 'Apply-btn');
    const { searchParams } = new URL((await asked).url());
    // All pages and commodities are asked for by naming none.
    const filter = searchParams.get('filter') ?? '';
    // The market is followed directly by the geography and the date, so a clause for pages or
    // commodities in between would fail the match.
    assert.match(filter, /^market:"Steel" AND geography IN \([^)]+\) AND updatedDate>=/);
    assert.deepEqual([searchParams.get('q'), searchParams.get('pagesize')], ['heard & at', '200']);

    await page.getByLabel('pause', { exact: true }).click();
    const order = { sector: 'Steel', isStructured: true, count: 2 };
    // Two heards are published, and the second of the returned entries is taken for the search in
    // the table.
    const [, newest] = await live.report(/Steel/, order);
    await page.getByLabel('play 2 new heards').click();
    // Keeps what stands before the first underscore: '12_3' gives '12', which is how the table
    // shows it.
    const id = newest.id.split('_')[0];
    await grid.getByText(id, { exact: true }).click();
    await pressId(page, 'close-button-icon');
    await page.getByLabel(/Heards collapse$/).click();
    // This looks outside the iframe, so the id has to appear in the page itself once the card is
    // collapsed.
    await shown(page, id).waitFor();
  }));

/**
 * The ids tell page and place, from '1-1' to '3-200'. The ampersands on both sides of the page
 * number keep the rule for page 1 from also answering for page 10.
 */
const threePages = [1, 2, 3].map((number) => ({
  path: `/v1/data.*&page=${number}&`,
  body: {
    results: Array.from({ length: 200 }, (_, place) => ({ id: `${number}-${place + 1}` })),
    metadata: { page: number, total_pages: 600 },
  },
}));

test('a table of heards is loaded on once it is sorted', () =>
  withNews({ size: 'tablet' }, async ({ page, control }) => {
    await control('PUT', 'answers', threePages);
    await page.evaluate('location.hash = "#tavrin/workspace"');
    await page.getByTestId('expand-Bids and offers').click();
    const grid = page.getByTestId(/-structured-grid-view$/).frameLocator('iframe');
    // The 200 rows of the first page and the header make 201; with all three pages it is 601. No
    // scrolling happens in between, so the sorting must cause the rest to be loaded.
    await grid.locator('[aria-rowcount="201"]').waitFor();
    await grid.getByText('ID', { exact: true }).click();
    await grid.locator('[aria-rowcount="601"]').waitFor();
  }));

test('a table of heards comes in three pages, and tells that one could not be loaded', () =>
  withNews({ size: 'tablet' }, async ({ page, control }) => {
    // The failure is used once and stands before the regular answers, so page 2 fails at first and
    // can be loaded when asked for again.
    const failure = { path: '/v1/data.*&page=2&', status: 500, times: 1 };
    await control('PUT', 'answers', [failure, ...threePages]);
    await page.evaluate('location.hash = "#tavrin/workspace"');
    await page.getByTestId('expand-Bids and offers').click();
    const grid = page.getByTestId(/-structured-grid-view$/).frameLocator('iframe');
    await grid.getByRole('row').last().hover();
    /** Scrolls on until the table shows the row, since it begins anew at each end. */
    const scrollTo = (row: string) =>
      eventually(async () => {
        // The small step up leaves the end of the table, so that the large one arrives there anew.
        await page.mouse.wheel(0, -300);
        await page.mouse.wheel(0, 20_000);
        // The short timeout makes an attempt fail quickly, so that `eventually` can scroll again.
        await grid.getByText(row, { exact: true }).waitFor({ timeout: 1000 });
      });
    // The wait starts before the scrolling, since the message could be gone by the time the row is
    // found.
    const told = shown(page, 'There was an issue loading this data').waitFor();
    await scrollTo('1-200');
    await told;
    // The last row of the third page can be reached, so the failure of page 2 has not ended the
    // loading.
    await scrollTo('3-200');
  }));
