import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import type { Page } from 'playwright-core';

import { cardsInFront, scrollBy } from './feed';
import { type App, closeBrowser, openArticle, showPage, withNews } from './harness';
import { followLink, pressBelow } from './steps';
import {
  eventually,
  getRestingBox,
  readAtRest,
  untilQuiet,
  untilSheetRests,
  untilStill,
} from './waits';

after(closeBrowser);

type Request = { path: string; query: Record<string, string>; status: number };

const sheetHeader = 'sheet-header-News & Insights';

/** The visible page of the pager. */
const current = (page: Page) => page.locator('[role=dialog] > div > div > div:not([inert])').last();

/** Swipes over the head of the article. */
async function swipe({ page }: App, distance: number) {
  // While the sheet slides in, the swipe would drag it; while pages turn, it would stop them.
  await untilStill(page);
  await getRestingBox(current(page));
  const width = page.viewportSize()?.width ?? 0;
  const touch = await page.context().newCDPSession(page);
  const start = distance < 0 ? width * 0.9 : width * 0.1;
  const point = (share: number) => [{ x: start + distance * width * share, y: 90 }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: point(0) });
  for (const share of [0.2, 0.4, 0.6, 0.8, 1]) {
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: point(share) });
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await touch.detach();
}

const article = {
  Id: 'A1',
  Headline: 'Oil & gas: up 100%?',
  UpdatedDate: '2024-03-05T14:07:00Z',
  DateLines: ['London'],
  Author: ['First Author', 'first@example.com', 'Second Author'],
  Body: '<p>Prices rose for a third day.</p>',
  HighlightedContent: '',
  Properties: { Language: 'English', LinkReferenceIds: [], LinkFragments: [] },
  RelatedArticles: [],
  Translation: [],
};
const articlePath = '/search/article/';
const support = 'support@tavrin.example';

test('an article opens with its line, its authors and its text', () =>
  withNews({}, async (app) => {
    await app.control('PUT', 'answers', [{ path: articlePath, body: article }]);
    const { page } = app;
    await openArticle(page, 1);

    const body = page.frameLocator('[role=dialog] iframe');
    await body.getByText('Prices rose for a third day.').waitFor();
    await page.getByTestId('3/5/2024 2:07:00 PM UTC London').waitFor();
    assert.equal(await page.getByRole('dialog').getByLabel('content is loading').count(), 0);

    // Replaces the mail program.
    await page.evaluate(
      'HTMLAnchorElement.prototype.click = function () { document.title = this.href }',
    );
    const addresses = { 'First Author, ': 'first@example.com', 'Second Author': support };
    for (const [name, address] of Object.entries(addresses)) {
      await page.getByTestId(name).click();
      const letter = new URL(await page.title());
      assert.equal(decodeURIComponent(letter.pathname), address);
      assert.equal(letter.searchParams.get('subject'), article.Headline);
    }
  }));

test('scripts in an article cannot reach the app', () =>
  withNews({}, async (app) => {
    const script = 'document.title = "run"; parent.localStorage';
    const Body = `<script>${script}</script><img id=".." src="x" onerror='${script}'><p>Text</p>`;
    await app.control('PUT', 'answers', [{ path: articlePath, body: { ...article, Body } }]);
    const { page } = app;
    await openArticle(page, 1);
    await page.frameLocator('[role=dialog] iframe').getByText('Text').waitFor();

    const frame = await (await page.$('[role=dialog] iframe'))?.contentFrame();
    const reach = await frame?.evaluate(() => {
      try {
        return String(window.parent.localStorage);
      } catch (error) {
        return error instanceof DOMException ? error.name : '';
      }
    });
    assert.equal(reach, 'SecurityError');
    assert.notEqual(await frame?.evaluate(() => document.title), 'run');

    const height = () => page.getByTestId('article-body').evaluate((view) => view.clientHeight);
    const before = await height();
    await page.evaluate(() => {
      const payload = { type: 'load', height: 9999 };
      const text = JSON.stringify({ eventName: 'refreshHeight', payload });
      const isHeard = new Promise((resolve) => window.addEventListener('message', resolve));
      window.postMessage({ text }, '*');
      return isHeard.then(() => undefined);
    });
    assert.equal(await readAtRest(page, height), before);
    const outside = await app.getRequests<Request>(/news\/v1\/search\/$|image\/?$/);
    assert.deepEqual(outside, []);
  }));

test('the text of an article can neither navigate, nor ask for input, nor load from other hosts', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const host = 'stranger.example';
    const requests: string[] = [];
    await page.route(`*://${host}/**`, (route) => {
      requests.push(route.request().url());
      return route.abort();
    });
    const Body = `<p>Text</p><meta http-equiv="refresh" content="0;url=https://${host}/refresh">
      <base href="https://${host}/"><link rel="stylesheet" href="https://${host}/link">
      <style>@import "https://${host}/import"; p { display: none }</style>
      <iframe src="https://${host}/frame"></iframe><video src="https://${host}/film"></video>
      <form action="https://${host}/form"><input type="password"></form>
      <img src="http://${host}/plain"><img src="https://${host}/picture"><!--<script>`;
    await app.control('PUT', 'answers', [{ path: articlePath, body: { ...article, Body } }]);
    await openArticle(page, 1);

    const body = page.frameLocator(`[role=dialog] iframe[title="${article.Headline}"]`);
    await body.getByText('Text').waitFor();
    const text = body.locator('article');
    assert.equal(await text.locator('meta, base, link, style, iframe, form, input').count(), 0);
    await text.evaluate(({ ownerDocument }) =>
      Promise.allSettled([...ownerDocument.images].map((picture) => picture.decode())),
    );
    assert.deepEqual(requests, [`https://${host}/plain`, `https://${host}/picture`]);
  }));

test('an article whose page is lost comes back as it was', () =>
  withNews({}, async ({ page }) => {
    await openArticle(page, 1);
    const text = page.frameLocator('[role=dialog] iframe').locator('article');
    await text.locator('p').first().waitFor();
    const before = await text.textContent();
    const frame = await page.locator('[role=dialog] iframe').elementHandle();
    await text.evaluate(() => void setTimeout(() => location.assign('about:blank')));
    await page.waitForFunction((lost) => !lost?.isConnected, frame);
    await text.locator('p').first().waitFor();
    assert.equal(await text.textContent(), before);
  }));

for (const size of ['phone', 'tablet'] as const)
  test(`on a ${size} a pasted article has its pictures, its film and its list of figures`, () =>
    withNews({ size }, async ({ page, control }) => {
      // Only the address in the text leads to the picture, by https.
      await control('PUT', 'answers', [{ path: '/search/image/', status: 404 }]);
      await page.route('https://pictures.tavrin.example/**', (route) =>
        route.fulfill({
          contentType: 'image/svg+xml',
          body: '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="300"/>',
        }),
      );
      await pressBelow(/power plants emit/)(page, 'full@example.com');
      const body = page.frameLocator('[role=dialog] iframe');

      const arrow = await getRestingBox(body.getByAltText('up'));
      assert.ok(arrow.width < 20);
      const picture = await getRestingBox(body.getByAltText('Power lines'));
      assert.ok(picture.width > 300);
      const caption = await getRestingBox(body.getByText(/^The lines to the south/));
      assert.ok(caption.y > picture.y && caption.y < picture.y + picture.height + 12);

      // Replaces the browser, which opens the film.
      await page.evaluate('window.open = (address) => { document.title = address }');
      await body.getByRole('link', { name: 'Power in four minutes' }).click();
      await eventually(async () => assert.match(await page.title(), /films\.tavrin\.example/));

      const figures = body.locator('pre');
      const readFade = () => figures.evaluate((list) => getComputedStyle(list).maskImage);
      assert.notEqual(await readFade(), 'none');
      await figures.evaluate((list) => list.scrollTo(list.scrollWidth, 0));
      await eventually(async () => assert.equal(await readFade(), 'none'));
    }));

test('a body is as high as its text, in whose tables sentences wrap and figures stand in line', () =>
  withNews({}, async (app) => {
    const sentence = 'Loadings were held up by fog, and buyers stayed away from the market.';
    const Body = `<div style="min-height:100vh">Text</div><svg height="100dvh"></svg>
      <table><tr><td>Brent</td><td>${sentence}</td><td>1,081.25 - 1,082.50</td></tr>
      <tr><td>Gas</td><td>10.25</td></tr><tr><td>Power</td><td>9.75</td></tr></table>`;
    await app.control('PUT', 'answers', [{ path: articlePath, body: { ...article, Body } }]);
    const { page } = app;
    await openArticle(page, 1);

    const cells = page.frameLocator('[role=dialog] iframe').locator('td');
    const countLines = (index: number) =>
      cells.nth(index).evaluate((cell) => {
        const range = document.createRange();
        range.selectNodeContents(cell);
        return range.getClientRects().length;
      });
    assert.ok((await countLines(1)) > 1);
    assert.equal(await countLines(2), 1);
    // A digit that nobody sees moves the shorter figure.
    assert.deepEqual(await cells.locator('.indent').allTextContents(), ['0']);
    await page.waitForFunction(
      () => (document.querySelector('[data-testid=article-body]')?.clientHeight ?? Infinity) < 500,
    );
  }));

test('swiping turns the pages, each of which has a headline before it has a text', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const headlines = await page.getByTestId('news-item').allTextContents();
    await openArticle(page, 1);
    await page.getByTestId(sheetHeader).first().waitFor();
    await page.frameLocator('[role=dialog] iframe').locator('p').first().waitFor();
    await page.getByTestId(sheetHeader).nth(3).waitFor();
    assert.equal(await page.getByTestId(sheetHeader).count(), 4);

    await app.control('PUT', 'answers', [{ path: articlePath, delay: 60_000 }]);
    for (const headline of headlines.slice(2, 4)) {
      await swipe(app, -0.8);
      await current(page).getByTestId(headline).waitFor();
    }
    // There is no page before the first, and the swipe must not make the browser go back either.
    for (const index of [2, 1, 0, 0]) {
      await swipe(app, 0.8);
      await current(page)
        .getByTestId(headlines[index] ?? '')
        .waitFor();
    }
  }));

test('the latest news go on below those that have come out while an article was open', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await page.getByTestId('allNews').click();
    await untilQuiet(app);
    await scrollBy(page, 900);
    await cardsInFront(page).last().getByTestId('news-item').click();
    await untilSheetRests(page);

    await showPage(page, 'hidden');
    const notice = { contentType: 'News', contentGroup: 'News', publication: 'Oil' };
    for (let count = 0; count < 70; count += 1) {
      const message = { ...notice, id: `during the night ${count}` };
      await control('POST', 'realtime', { dataType: 'articles', message });
    }
    await showPage(page, 'visible');
    await untilQuiet(app);

    // Further than the first page reached.
    const read = new Set<string>();
    for (let count = 0; count < 14; count += 1) {
      await swipe(app, -0.8);
      await untilStill(page);
      await getRestingBox(current(page));
      read.add(await current(page).innerText());
    }
    assert.equal(read.size, 14);
  }));

test('the reader comes back from a related article to the same place', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openArticle(page, 3);
    const related = page.getByTestId('related-news-item').first();
    // Pictures above it move it when they have loaded.
    await page.waitForLoadState('networkidle');
    await related.scrollIntoViewIfNeeded();
    const place = await getRestingBox(related);
    await related.click();
    await page.getByTestId(sheetHeader).nth(4).waitFor();
    await untilQuiet(app);
    const before = (await app.getRequests<Request>(/search\/article/)).length;

    await page.keyboard.press('Escape');
    await page.waitForFunction(() => document.querySelectorAll('[role=dialog]').length === 1);
    assert.deepEqual(await getRestingBox(related), place);
    await untilQuiet(app);
    assert.equal((await app.getRequests<Request>(/search\/article/)).length, before);
  }));

test('a related article begins with its headline each time it is opened', () =>
  withNews({}, async ({ page }) => {
    // So low that the article is longer.
    await page.setViewportSize({ width: 390, height: 520 });
    await openArticle(page, 3);
    const related = page.getByTestId('related-news-item').first();
    await related.scrollIntoViewIfNeeded();
    const headline = (await related.innerText()).split('\n')[0] ?? '';
    const sheets = page.getByRole('dialog');
    const title = sheets.last().getByTestId(headline);
    const open = async () => {
      await related.click();
      await untilSheetRests(page);
      return getRestingBox(title);
    };
    const place = await open();
    await title.hover();
    await page.mouse.wheel(0, 200);
    await eventually(async () => assert.notDeepEqual(await getRestingBox(title), place));
    await page.keyboard.press('Escape');
    await page.waitForFunction(() => document.querySelectorAll('[role=dialog]').length === 1);
    assert.deepEqual(await open(), place);
  }));

test('another language is there at once', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openArticle(page, 1);
    // The app also loads copies of the saved articles.
    await untilQuiet(app);
    const { length } = await app.getRequests(/search\/article/);
    await page.getByText('ES', { exact: true }).click();
    await page.getByTestId(/Argentina carga el primer buque/).waitFor();
    assert.equal((await app.getRequests(/search\/article/)).length, length);
  }));

test('an article is saved once for all its languages, and opens in the one that was saved', () =>
  withNews({}, async ({ page }) => {
    const english = (await page.getByTestId('news-item').nth(1).textContent()) ?? '';
    const spanish = /Argentina carga el primer buque/;
    const mark = (pressed: boolean) =>
      current(page).getByRole('button', { name: 'bookmark', pressed });
    const choose = (language: string) => page.getByText(language, { exact: true }).click();

    // The user has saved it in English.
    await openArticle(page, 1);
    await mark(true).waitFor();
    await choose('ES');
    await current(page).getByTestId(spanish).waitFor();
    await mark(true).click();
    await mark(false).waitFor();
    // A press that follows so soon counts as the second tap of a double tap, and does nothing.
    await eventually(async () => {
      if (await mark(false).isVisible()) await mark(false).click({ timeout: 3000 });
      await mark(true).waitFor({ timeout: 200 });
    });
    await page.getByText('Added to Gas cargoes').waitFor();
    await choose('EN');
    await current(page).getByTestId(english).waitFor();
    await mark(true).waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await page.getByTestId('tab-button-menu').click();
    await page.getByText('Saved Items').filter({ visible: true }).click();
    await page.getByTestId('dropDownPicker').click();
    await page.getByText('Gas cargoes').last().click();
    const rows = page.getByTestId('article-name');
    await rows.filter({ hasText: spanish }).click();
    await untilSheetRests(page);
    await current(page).getByTestId(spanish).waitFor();
    await mark(true).click();
    await rows.filter({ hasText: spanish }).waitFor({ state: 'detached' });
    assert.equal(await rows.filter({ hasText: english }).count(), 0);
  }));

for (const size of ['phone', 'tablet'] as const) {
  test(`a saved article that its reader removes on a ${size} stays, and can be saved again, until he turns the page`, () =>
    withNews({ size }, async (app) => {
      const { page } = app;
      const mark = (pressed: boolean) =>
        current(page).getByRole('button', { name: 'bookmark', pressed });
      const rows = page.getByTestId('article-name');
      await followLink(page, 'bookmarks');
      await page.getByTestId('dropDownPicker').click();
      await page.getByText('Gas cargoes').last().click();
      await rows.filter({ hasText: 'Atlantic LNG' }).waitFor();
      const saved = await rows.allInnerTexts();
      const [first = '', second = '', third = ''] = saved;
      await rows.nth(1).click();
      await untilSheetRests(page);

      const remove = async () => {
        await mark(true).click();
        await mark(false).waitFor();
        assert.ok(!(await rows.allInnerTexts()).includes(second));
        await current(page).getByTestId(second).waitFor();
        // A press that follows at once counts as the second tap of a double tap.
        await page.waitForTimeout(500);
      };
      await remove();
      await mark(false).click();
      await page.getByText('Added to Gas cargoes').waitFor();
      assert.deepEqual(await rows.allInnerTexts(), saved);

      // It also stays when it moves to another list.
      await page.getByRole('button', { name: 'Change', exact: true }).click();
      const lists = page.getByRole('dialog', { name: 'Add to Saved Items' });
      await lists.getByText('Crude desk').click();
      await lists.getByText('Gas cargoes').click();
      await page.keyboard.press('Escape');
      await page.getByText('Added to Crude desk').waitFor();
      await untilSheetRests(page);
      await current(page).getByTestId(second).waitFor();
      await remove();

      await swipe(app, -0.8);
      await current(page).getByTestId(third).waitFor();
      await untilStill(page);
      await getRestingBox(current(page));
      await swipe(app, 0.8);
      await current(page).getByTestId(first).waitFor();
    }));
}

test('the sheet of lists closes on what was being read, be it a later page, a translation or a related article', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const mark = (pressed: boolean) =>
      current(page).getByRole('button', { name: 'bookmark', pressed });
    /** Saves what is being read, goes to its lists and back. */
    const changeLists = async (leave: () => Promise<void>) => {
      await mark(false).click();
      await page.getByRole('button', { name: 'Change', exact: true }).click();
      await page.getByRole('dialog', { name: 'Add to Saved Items' }).waitFor();
      await leave();
      await page.getByRole('dialog', { name: 'Add to Saved Items' }).waitFor({ state: 'detached' });
      await untilSheetRests(page);
      await mark(true).waitFor();
    };
    const close = () => page.keyboard.press('Escape');

    // The user has saved this article before.
    await openArticle(page, 1);
    await page.getByText('ES', { exact: true }).click();
    await mark(true).click();
    // A press that follows at once counts as the second tap of a double tap.
    await page.waitForTimeout(500);
    await changeLists(close);
    await current(page)
      .getByTestId(/Argentina carga el primer buque/)
      .waitFor();

    await swipe(app, -0.8);
    await untilStill(page);
    const later = (await page.getByTestId('news-item').nth(2).textContent()) ?? '';
    await current(page).getByTestId(later).waitFor();
    // While the pages turn, Playwright would scroll them back to what it presses.
    await getRestingBox(current(page));
    const item = page.getByTestId('related-news-item').filter({ visible: true }).first();
    // Pictures above it move it when they have loaded.
    await untilQuiet(app);
    await item.scrollIntoViewIfNeeded();
    const place = await getRestingBox(item);
    await changeLists(async () => {
      await page.getByTestId('add-to-new-bookmarks-button').click();
      await page.getByTestId('input-dialog-textfield').fill('Morning call');
      await page.getByTestId('bookmarks-save-create-new').click();
    });
    await current(page).getByTestId(later).waitFor();
    await eventually(async () => assert.deepEqual(await getRestingBox(item), place));

    const related = (await item.innerText()).split('\n')[0] ?? '';
    await item.click();
    await untilSheetRests(page);
    await changeLists(close);
    await current(page).getByTestId(related).waitFor();
    await close();
    await current(page).getByTestId(later).waitFor();
  }));

test('several documents are offered above the article, and one is saved', () =>
  withNews({}, async (app) => {
    const link = (Link: string, LinkDescription: string) => ({
      Link,
      LinkDescription,
      LinkMimeType: 'application/pdf',
      LinkType: 'Document',
    });
    const LinkFragments = [link('one', 'Q3 report (final).pdf'), link('two', 'Annex')];
    const Properties = { ...article.Properties, LinkFragments };
    await app.control('PUT', 'answers', [
      { path: articlePath, body: { ...article, Properties } },
      { path: '/search/stream/one', body: '%PDF', times: 1 },
      { path: '/search/stream/', status: 500 },
    ]);
    const { page } = app;
    await page.evaluate('location.hash = "#tavrin/newsArticle?articleID=A1"');
    const sheet = page.getByRole('dialog');
    const button = sheet.getByTestId('attachment-button');
    await sheet.getByTestId('attachment_count-2').waitFor();

    await button.click();
    await page.getByText('Attachments (2)').waitFor();
    await page.getByText('Annex (2)').waitFor();
    const [download] = await Promise.all([
      page.waitForEvent('download'),
      page.getByText('Q3 report (final).pdf (1)').click(),
    ]);
    assert.equal(download.suggestedFilename(), 'Q3_report_final_pdf.pdf');
    const [request] = await app.getRequests<Request>(/search\/stream\/one/);
    assert.equal(request?.query.source, 'articleAttachments');

    await button.click();
    await page.getByText('Annex (2)').click();
    await page.getByText('Annex (2)').waitFor({ state: 'detached' });
    await page.getByText('File Download Error').waitFor();
    await button.waitFor();
    await eventually(async () => {
      const events: { name: string }[] = await app.control('GET', 'events');
      assert.ok(events.some(({ name }) => name === 'download_error'));
    });
  }));

test('a failed article can be asked for again', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await untilQuiet(app);
    await app.control('PUT', 'answers', [{ path: articlePath, status: 500, times: 1 }]);
    // The first article is not saved, so there is no copy of it.
    await openArticle(page, 0);
    await page.getByTestId('article-error-retry').click();
    await page.frameLocator('[role=dialog] iframe').locator('p').first().waitFor();
  }));

for (const [kind, headline] of [
  ['Podcast', 'how a price is made'],
  ['Video', 'from the well to the refinery'],
]) {
  test(`a ${kind} plays in its article`, () =>
    withNews({}, async ({ page }) => {
      await page.getByTestId('tab-button-search').click();
      await page.getByTestId('search-input').fill(headline ?? '');
      await page.keyboard.press('Enter');
      await page.getByTestId('search/news').click();
      await page.getByText(`${kind}: ${headline}`).click();
      const player = page.frameLocator(`iframe[title="${kind}"]`).locator('audio, video');
      const length = await player.evaluate(async (element) => {
        const media = element as HTMLMediaElement;
        media.muted = true;
        await media.play();
        while (media.currentTime === 0) await new Promise((resolve) => setTimeout(resolve, 50));
        return media.duration;
      });
      assert.ok(length > 5);
    }));
}
