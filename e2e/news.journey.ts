/*
 * Drives the news lists in a browser and checks what a reader sees against what the app asked of
 * its server. Tests get the app from withNews. Through control they lay down answers, which must
 * be in place before the action that prompts the request, and through publish they push notices of
 * articles to the open page. The requests are read back with getSearches, and the screen through
 * locators such as cards. Lists go on moving for a while after a scroll, so positions are compared
 * by way of helpers that wait for rest.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { getList, getRestingPlace, move, scrollBy } from './feed';
import { answerLiveSearch, type App, closeBrowser, restart, signIn, withNews } from './harness';
import { eventually, getRestingBox, readAtRest, untilQuiet } from './waits';

after(closeBrowser);

/**
 * The body can be null, which getSearches turns into an empty object, so that reading page or
 * query from a search needs no check. Within this file the name hides the global Request type.
 */
type Request = { path: string; body: Record<string, unknown> | null };

/**
 * The searches without the one for new issues of favourite reports, which follows every sign-in.
 */
const getSearches = async ({ getRequests }: App) =>
  (await getRequests<Request>(/^\/news\/v1\/search$/))
    .map(({ body }) => body ?? {})
    .filter((body) => !JSON.stringify(body).includes('"Reports"'));

/**
 * Matches the cards in the document at the moment of use. Since a list draws only those around the
 * window, count and nth refer to the drawn cards and not to places in the whole list.
 */
const cards = (page: Page) => page.getByTestId('news-item-container');

test('the top news go on to their end and no further', () =>
  withNews({}, async (app) => {
    const { page } = app;
    // How many scrolls bring three searches depends on the height of the cards, so the loop
    // watches the requests instead of counting scrolls.
    while ((await getSearches(app)).length < 3) await scrollBy(page, 4000);
    // These further scrolls give the list the chance to ask for a fourth page. The wait for quiet
    // after them lets a late request arrive before the pages are read.
    for (let turn = 0; turn < 4; turn += 1) await scrollBy(page, 4000);
    await untilQuiet(app);
    const pages = (await getSearches(app)).map((body) => body.page);
    // Order and repeats count too: [1, 2, 2, 3] would fail just as [1, 2, 3, 4] does.
    assert.deepEqual(pages, [1, 2, 3]);
    assert.ok((await cards(page).count()) < 40, 'only the cards around the window are drawn');
  }));

/**
 * Spreads the distance over eight frames, so 2000 becomes eight moves of 250 pixels, and a
 * negative distance goes back up. It returns without waiting for rest, which the tests use to act
 * on a list that may still be moving.
 */
async function fling(page: Page, distance: number) {
  for (let step = 0; step < 8; step += 1) {
    await move(page, distance / 8);
    // The promise hands its resolve function to requestAnimationFrame as the callback, so it
    // settles with the next frame. Without this pause the moves could fall into one frame and act
    // like a single jump.
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
}

test('a card opens that is pressed before its list has come to rest', () =>
  withNews({}, async ({ page }) => {
    await fling(page, 2000);
    // The container itself must have the link role, which leaves out cards that cannot be opened.
    // The locator then steps down to the item inside.
    const open = cards(page).and(page.locator('[role=link]')).getByTestId('news-item');
    // The button stays down for 250 ms, so the list can settle or redraw between press and
    // release. The card gets its click only if both happen on it.
    await open.nth(2).click({ delay: 250 });
    await page.getByTestId('article-body').first().waitFor();
  }));

test('a list rests where it was left, though the focus is elsewhere in it', () =>
  withNews({}, async ({ page }) => {
    await fling(page, 2000);
    await getRestingPlace(page);
    // Focusing can itself scroll a card into view, so it is done before the last fling. That fling
    // then carries the list 1250 pixels back up. A list that kept its focused card in view would
    // end somewhere else than where it was left.
    await cards(page).and(page.locator('[role=link]')).nth(3).focus();
    await fling(page, -1250);
    // The move by zero is made for the place it returns, read straight after the fling. The
    // resting place must equal it exactly.
    const place = await move(page, 0);
    assert.equal(await getRestingPlace(page), place);
  }));

/** The gaps or overlaps between neighbouring visible cards, in pixels. */
const findGaps = async (page: Page) =>
  (await getList(page)).evaluate((list) => {
    // Without a list there are no boxes and so no gaps, which is why the caller must also ask for
    // a minimum number. A row without a parent gets an empty box, and the filter drops that along
    // with the cards outside the window. Sorting is needed because the order in the document need
    // not be the order on the screen.
    const boxes = [...(list?.querySelectorAll('[data-index]') ?? [])]
      .map((row) => row.parentElement?.getBoundingClientRect() ?? new DOMRect())
      .filter(({ top, bottom }) => bottom > 0 && top < window.innerHeight)
      .sort((above, below) => above.top - below.top);
    // Leaving out the first box shifts the index by one, so boxes[index] is the neighbour above.
    // Boxes from 0 to 100, 100 to 180 and 184 to 250 give [0, 4], and an overlap gives a negative
    // number. Rounding hides differences of less than half a pixel.
    return boxes.slice(1).map(({ top }, index) => Math.round(top - (boxes[index]?.bottom ?? 0)));
  });

test('cards stand below each other, however high they were thought to be', () =>
  withNews({}, async ({ page }) => {
    // Scrolling back reaches cards that were skipped before, while the page has become wider.
    for (const [distance, width] of [
      [2500, 390],
      [-800, 390],
      [-800, 600],
    ] as const) {
      // The width is set before the move, so in the third round the cards come into view at 600
      // pixels, where heights measured at 390 need no longer hold.
      await page.setViewportSize({ width, height: 844 });
      await move(page, distance);
      const gaps = await readAtRest(page, () => findGaps(page));
      // More than two gaps means at least four visible cards. Without that condition an empty list
      // would pass, since every holds for an empty array.
      assert.ok(
        gaps.length > 2 && gaps.every((gap) => gap === 0),
        `${distance}: ${gaps.join(' ')}`,
      );
    }
  }));

test('nothing moves on when the page rests, not even out of sight', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('allNews').click();
    for (const tab of ['news', 'search']) {
      // Playwright refuses to click when a locator matches several elements, so hidden buttons
      // with the same id are left out.
      await page.getByTestId(`tab-button-${tab}`).filter({ visible: true }).click();
      // getAnimations covers the whole document, hidden screens included. One animation that runs
      // without end keeps the condition false until the wait times out and the test fails.
      await page.waitForFunction(() =>
        document.getAnimations().every(({ playState }) => playState !== 'running'),
      );
    }
  }));

// At 20 pixels the list is barely off its top, yet the reader's place must hold there as it does
// at 1500. Only at the very top does an article show at once, which a later test checks.
for (const [size, distance] of [
  ['phone', 1500],
  ['phone', 20],
  ['tablet', 1500],
  ['tablet', 20],
] as const) {
  test(`on a ${size}, ${distance} below the top, new articles are told of and do not move what is being read`, () =>
    withNews({ size }, async (app) => {
      const { page, control, publish } = app;
      await scrollBy(page, distance);
      // Takes the middle one of the drawn cards, such as index 4 of 9.
      const read = cards(page).nth(Math.floor((await cards(page).count()) / 2));
      const text = await read.getByTestId('news-item').innerText();
      // A locator is resolved anew at each use, and nth would point to another card once an
      // article is added above. Finding the card by its text keeps both measurements on the same
      // one.
      const card = cards(page).filter({ hasText: text }).first();
      const place = await getRestingBox(card);
      const { length: searches } = await getSearches(app);

      const found = { Page: 1, TotalPages: 1, Items: [{ Id: 'rt-1', Headline: 'Just in' }] };
      await control('PUT', 'answers', [
        { path: '/v1/search$', asks: 'rt-1', times: 1, body: found },
      ]);
      // The notice goes out twice. Without a publication it must not lead to a search, and with
      // one it must lead to a search for its id.
      const notice = { id: 'rt-1', contentType: 'Top News', contentGroup: 'News' };
      await publish('articles', notice);
      assert.equal((await getSearches(app)).length, searches);
      await publish('articles', { ...notice, publication: 'Oil' });

      const bar = page.getByText('1 New');
      await bar.waitFor();
      // Decoded, the query reads id: "rt-1" with a space in front. The bar is awaited first,
      // because it appears only after the search has been made.
      assert.equal((await getSearches(app)).at(-1)?.query, ' id:%20%22rt-1%22');
      // A card pushed down from 400 to 520 would give a drift of 120. Less than one pixel is let
      // through for rounding.
      const drift = (await getRestingBox(card)).y - place.y;
      assert.ok(Math.abs(drift) < 1, `the card has moved by ${drift}`);

      await bar.click();
      await page.getByText('Just in').waitFor();
      await bar.waitFor({ state: 'hidden' });
    }));
}

/**
 * Builds an answer whose headlines the tests can look for. pageOf(1, 'Any', 12) holds 'Any 0' to
 * 'Any 11' and claims two pages, so the list has reason to ask for more, while a page of fewer
 * than ten items claims to be the only one.
 */
const pageOf = (Page: number, name: string, length: number) => ({
  Page,
  TotalPages: length < 10 ? 1 : 2,
  Items: Array.from({ length }, (_, at) => ({ Id: `${name}-${at}`, Headline: `${name} ${at}` })),
});

async function filterByKeyword(page: Page, button: string) {
  await page.getByTestId(button).click();
  await page.getByTestId('keyword-input').fill('oil');
  await page.getByTestId('Apply-btn').click();
  // Until the sheet is gone it may cover the list, so callers can go on only after this.
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
}

/**
 * The tabs count as shown while the top edge of allNews lies below the top of the window. At -48,
 * or when the element is missing and 0 stands in, they count as hidden. The wanted state is passed
 * as an argument because the function runs in the page and cannot see variables of the test.
 */
const waitForTabs = (page: Page, areShown: boolean) =>
  page.waitForFunction(
    (wanted) =>
      (document.querySelector('[data-testid=allNews]')?.getBoundingClientRect().top ?? 0) > 0 ===
      wanted,
    areShown,
  );

test('a filter at the end of the infographics brings its own first page, and the header', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    const search = { path: '/v1/search$', asks: 'Infographic', times: 1 };
    // One answer each for the first page, the second page and the filtered search. The second is
    // held back for five seconds, so it is meant to be still under way when the filter is applied.
    await control('PUT', 'answers', [
      { ...search, body: pageOf(1, 'Any', 12) },
      { ...search, body: pageOf(2, 'Late', 12), delay: 5000 },
      { ...search, body: pageOf(1, 'Found', 1), delay: 500 },
    ]);
    await page.getByTestId('infographics').click();
    await page.getByText('Any 0').waitFor();
    while ((await getSearches(app)).at(-1)?.page !== 2) await scrollBy(page, 300);
    // The tabs must have left the window first, otherwise seeing them after the filter would prove
    // nothing.
    await waitForTabs(page, false);

    await filterByKeyword(page, 'News-infographics-filter-button');
    await page.getByText('Found 0').waitFor();
    await waitForTabs(page, true);
    // count does not wait, so it comes after 'Found 0' has been seen. Neither the old first page
    // nor the late second one may remain beside the result.
    assert.equal(await page.getByText(/^(Any|Late) \d/).count(), 0);
    assert.equal((await getSearches(app)).at(-1)?.page, 1);
  }));

test('at the top a live article shows at once, and only once', () =>
  withNews({}, async ({ page, publish }) => {
    // Both rounds use the same id, so the second article must take the place of the first instead
    // of joining it.
    for (const Headline of ['Just in', 'Put right']) {
      await answerLiveSearch(page, { Id: 'rt-1', Headline });
      await publish('articles', {
        id: 'rt-1',
        contentType: 'Top News',
        contentGroup: 'News',
        publication: 'Oil',
      });
      await page.getByText(Headline, { exact: true }).waitFor();
    }
    assert.equal(await page.getByText('Just in').count(), 0);
    const { y } = await getRestingBox(page.getByText('Put right', { exact: true }));
    assert.ok(y > 100, 'it stands below the header');
  }));

test('on a tablet a press and the focus stay with their article when a new one comes', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, publish } = app;
    await untilQuiet(app);
    // The headline serves as the id as well, so each call brings a different article.
    const bringOut = async (Headline: string) => {
      await answerLiveSearch(page, { Id: Headline, Headline });
      const notice = { id: Headline, contentType: 'Top News', contentGroup: 'News' };
      await publish('articles', { ...notice, publication: 'Oil' });
      await untilQuiet(app);
    };
    const card = page.getByTestId('news-item').first();
    // The headline is read now, while its card is still the first. Later the first card may be a
    // new article, so the test looks for this text instead.
    const headline = (await card.innerText()).split('\n')[0] ?? '';
    const opened = page.getByRole('dialog').getByText(headline, { exact: true }).first();
    const seeOpened = () =>
      eventually(async () => {
        // The articles before and after it stand beside the window.
        const { x = -1 } = (await opened.boundingBox()) ?? {};
        // An article without a box gets -1 and fails, and eventually then looks again.
        assert.ok(x > 0 && x < 1180, `${headline} stands at ${x}`);
      });

    await card.hover();
    await page.mouse.down();
    // The pointer stays where it is between press and release. If the new article pushes the list
    // down, the release lands over another card, and still the pressed article must open.
    await bringOut('During the press');
    await page.mouse.up();
    await seeOpened();
    await page.keyboard.press('Escape');
    await opened.waitFor({ state: 'hidden' });

    await untilQuiet(app);
    await page.getByTestId('news-item').filter({ hasText: headline }).focus();
    await bringOut('Meanwhile');
    await page.getByText('Meanwhile').waitFor();
    // Enter acts on whatever has the focus, so the right article opens only if the focus went
    // along with its card.
    await page.keyboard.press('Enter');
    await seeOpened();
    await bringOut('While it is read');
    await page.keyboard.press('Escape');
    await opened.waitFor({ state: 'hidden' });
    // Closing the article must give the focus back to its own card, although another article has
    // come in since.
    await page.locator(':focus').getByText(headline).waitFor();
  }));

test('filters reload the latest news, and an alert follows them', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const sheet = page.getByTestId('sheet-panel');
    const bell = page.getByTestId('allNews-alert-button-icon');
    /** Selects only the given content types. */
    const choose = async (...types: string[]) => {
      await page.getByTestId('allNews-filter-button').click();
      await sheet.getByText('Content Type').click();
      // Drops what an earlier call has chosen, so the second call ends with 'News' alone and not
      // with 'Blog' as well.
      await sheet.getByText('Clear All').click();
      for (const type of types) await sheet.getByText(type, { exact: true }).click();
      await page.getByTestId('Done-btn').click();
      await page.getByTestId('Apply-btn').click();
      await sheet.waitFor({ state: 'hidden' });
    };

    await page.getByTestId('allNews').click();
    await bell.waitFor();
    await choose('Blog');
    await eventually(async () =>
      assert.deepEqual((await getSearches(app)).at(-1)?.contentType, ['Blog']),
    );
    await bell.click();
    await page.getByText('Please make right selections').waitFor();
    await page.getByText('OK', { exact: true }).click();

    await choose('News');
    await bell.click();
    await page.getByText(/Created$/).waitFor();
    await page.getByText('Manage', { exact: true }).last().click();
    // Matches the bell only while it is pressed. Waiting for it thus means the alert is on, and
    // waiting for it to be hidden means it is off.
    const pressed = page.locator('[data-testid="allNews-alert-button-icon"][aria-pressed="true"]');
    await pressed.waitFor();

    // Paused, it tells nothing. The next press resumes it.
    await page.getByTestId('active-pause-button').click();
    await page.getByTestId('active-pause-button').getByText('Paused').waitFor();
    await page.keyboard.press('Escape');
    await sheet.waitFor({ state: 'hidden' });
    assert.equal(await pressed.count(), 0);
    await bell.click();
    await pressed.waitFor();
    const made = (await app.getRequests<Request & { method: string }>(/\/v1\/alert$/)).filter(
      ({ method }) => method === 'POST',
    );
    // A single POST over the whole test shows that the refused press made no alert, and that the
    // press after the pause resumed the old one instead of making a second.
    assert.equal(made.length, 1);

    await pressed.click();
    await pressed.waitFor({ state: 'hidden' });
  }));

test('a typed keyword is searched for with the first press, and read from the first card', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await page.getByTestId('allNews').click();
    await cards(page).first().waitFor();
    // Leaves the list well below its top, so that the place of 0 at the end has to come from the
    // filter.
    await fling(page, 3000);
    await fling(page, -300);
    await page.getByTestId('allNews-filter-button').click();
    await page.getByTestId('keyword-input').fill('oil “crude”');
    await page.getByTestId('Apply-btn').click();
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    await cards(page).first().waitFor();

    const queries = (await getSearches(app)).slice(-2).map(({ query }) => query);
    // The typographic quotes must arrive as plain ones, encoded as %22. The empty query belongs to
    // the search before the filter, so its presence among the last two shows that one press made
    // one search. Sorting puts the empty one first whatever the order.
    assert.deepEqual(queries.sort(), ['', 'oil%20%22crude%22 ']);
    assert.equal(await move(page, 0), 0);
  }));

test('a reader without a connection finds the news of before', () =>
  withNews({}, async ({ page, control }) => {
    const first = await page.getByTestId('news-item').first().innerText();
    // Holding back the searches for a minute takes the place of a lost connection, while signing
    // in still works. The article seen after the restart must then come from what the app has
    // kept.
    await control('PUT', 'answers', [{ path: '/news/v1/search$', delay: 60_000 }]);
    await restart(page);
    await signIn(page);
    await page.getByText(first).waitFor();
  }));

test('an infographic that cannot be saved says so, and the filter asks again for missing choices', () =>
  withNews({}, async ({ page, control }) => {
    await control('PUT', 'answers', [
      { path: '/search/image/', status: 500 },
      { path: '/v3/search/facets', status: 500 },
    ]);
    await page.getByTestId('infographics').click();
    const card = page.getByTestId('infographics-item').first();
    await card.waitFor();
    await card.getByRole('button', { name: 'download' }).click();
    await page.getByText('Unable to download the image. Please try again').waitFor();

    // With the failures taken away, opening the filter can succeed, but only if it asks again
    // instead of keeping the failed result.
    await control('DELETE', 'answers');
    await page.getByTestId('News-infographics-filter-button').click();
    await page.getByText('Key Sector').waitFor();
  }));

test('infographics come fifty at a time, are saved under their date, and open their picture', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await page.getByTestId('infographics').click();
    await page.getByTestId('infographics-item').first().waitFor();
    assert.equal((await getSearches(app)).at(-1)?.pageSize, 50);

    // These cards show only an age, yet the name of the saved file must carry a full date.
    const recent = page.getByTestId('infographics-item').filter({ hasText: ' ago' }).first();
    // The wait for the download starts before the click, since an event that came earlier would be
    // missed.
    const [file] = await Promise.all([
      page.waitForEvent('download'),
      recent.getByRole('button', { name: 'download' }).click(),
    ]);
    assert.match(file.suggestedFilename(), /_\d+_\d+_\d{4} \d+_\d\d_\d\d .*\.svg$/);

    await page.getByTestId('infographics-item').first().click();
    await page.getByTestId('image-viewer').getByTestId('scalable-image').waitFor();
  }));
