import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { assertPlaceIsKept } from './coveredList';
import { type App, closeBrowser, restart, signIn, withApp, withNews } from './harness';
import { inFront as byId } from './steps';
import { eventually, getRestingBox, readAtRest } from './waits';

after(closeBrowser);

type Request = {
  method: string;
  path: string;
  query: Record<string, string>;
  body: Record<string, unknown>;
};

const see = (page: Page, words: string) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last().waitFor();
const seeLit = (page: Page, label: string, isLit = true) =>
  page.getByRole('button', { name: label, exact: true, pressed: isLit }).waitFor();

/** A dialog is below the window before it slides in, where a click would miss it. */
const answerDialog = (page: Page, id: string) => byId(page, id).dispatchEvent('click');

async function searchFor(page: Page, text: string) {
  await byId(page, 'search-input').fill(text);
  await page.keyboard.press('Enter');
}

async function openTab(page: Page, name: string, placeholder: string) {
  await byId(page, `search/${name}`).click();
  await page.getByPlaceholder(placeholder).waitFor();
}

const withSearch = (steps: (app: App) => Promise<void>) =>
  withNews({}, async (app) => {
    await byId(app.page, 'tab-button-search').click();
    await steps(app);
  });

type Drag = (page: Page, from: { x: number; y: number }, way: number) => Promise<void>;

const STEPS = 12;

const dragByMouse: Drag = async (page, { x, y }, way) => {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + way, y, { steps: STEPS });
  await page.mouse.up();
};

const dragByFinger: Drag = async (page, { x, y }, way) => {
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: object[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints } as never);
  await touch('touchStart', [{ x, y }]);
  for (let step = 1; step <= STEPS; step += 1) {
    await touch('touchMove', [{ x: x + (way * step) / STEPS, y }]);
  }
  await touch('touchEnd', []);
};

for (const [means, drag] of Object.entries({ mouse: dragByMouse, finger: dragByFinger })) {
  test(`a price in a pager is swiped aside and back by ${means}, and the tab stays`, () =>
    withSearch(async ({ page }) => {
      await searchFor(page, 'crude');
      await see(page, '39 Results');
      const getPlace = (text: string) =>
        getRestingBox(page.getByText(text, { exact: true }).last());
      const closed = await getPlace('Dated Brent');
      const results = await getPlace('39 Results');
      const swipe = async (way: number, isDone: (x: number) => boolean) => {
        await drag(page, { x: 200, y: closed.y }, way);
        await eventually(async () => assert.ok(isDone((await getPlace('Dated Brent')).x)));
        assert.deepEqual(await getPlace('39 Results'), results);
      };

      // A closed row has no buttons on this side, and is not pressed either.
      await swipe(160, (x) => x === closed.x);
      await swipe(-160, (x) => x < closed.x - 100);
      await swipe(160, (x) => x === closed.x);
    }));
}

test('a drag from the edge beside a price turns the page, and presses nothing', () =>
  withSearch(async ({ page }) => {
    await searchFor(page, 'crude');
    await see(page, '39 Results');
    const { y } = await getRestingBox(page.getByText('Dated Brent', { exact: true }).last());
    // More than half of the page: a shorter drag turns it only if it is fast.
    await dragByMouse(page, { x: 382, y: y + 10 }, -300);
    await page.locator('[data-testid="search/calculatedCurves"][aria-selected=true]').waitFor();
    assert.equal(await page.getByTestId('sheet-panel').count(), 0);
  }));

test('who has no watchlists and no calculations is offered neither for a found price', () =>
  withApp({}, async ({ page, control }) => {
    const pages = ['tvn__allow__mobile__app__access', 'tvn__news', 'tvn__price__profile'];
    await control('PATCH', 'users/full@example.com', { pages });
    await signIn(page);
    await byId(page, 'tab-button-search').click();
    await searchFor(page, 'Dated Brent');
    await page
      .getByTestId(/^context/)
      .filter({ visible: true })
      .last()
      .click();
    const menu = page.getByTestId('sheet-panel');
    await menu.getByText('View Price Profile').waitFor();
    assert.equal(await menu.getByText('Add to Watchlist').count(), 0);
    assert.equal(await page.getByTestId(/^analytics-template-context-menu-button/).count(), 0);
  }));

test('a keyboard goes on from the field into the suggested prices, and back', () =>
  withSearch(async ({ page }) => {
    const field = byId(page, 'search-input');
    const suggested = page.getByTestId('autocomplete-description');
    // A phone types such a quote, of which the search makes a straight one.
    await field.fill('oil');
    await field.press('Home');
    await page.keyboard.insertText('“');
    const readField = () =>
      field.evaluate((input: HTMLInputElement) => [input.value, input.selectionStart]);
    assert.deepEqual(await readAtRest(page, readField), ['“oil', 1]);

    await field.fill('brent');
    await suggested.first().waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('group', { name: 'brent' }).waitFor();
    await field.focus();
    await suggested.first().waitFor();
    await page.keyboard.press('ArrowDown');
    const isInField = () => field.evaluate((element) => element === document.activeElement);
    // Back over the two buttons beside the field.
    for (let stops = 0; stops < 3; stops += 1) await page.keyboard.press('Shift+Tab');
    assert.ok(await isInField());
    for (let stops = 0; stops < 3; stops += 1) await page.keyboard.press('Tab');
    assert.ok(await suggested.first().isVisible());
    await page.keyboard.press('Enter');
    await page.getByTestId('price-profile-summary').waitFor();
  }));

test('prices are suggested, found page by page, kept live, and open inside the search', () =>
  withSearch(async ({ page, control, getRequests }) => {
    await control('PUT', 'answers', [{ path: 'autocomplete', status: 500, times: 1 }]);
    await byId(page, 'search-input').fill('brent');
    await page.getByText('Retry').click();
    await page.getByTestId('autocomplete-description').first().click();
    await page.getByTestId('price-profile-summary').waitFor();
    await byId(page, 'tab-button-search').waitFor();
    await byId(page, 'back-button-icon').click();
    await see(page, '1 Result');

    const message = { symbol: 'PCA123', value: '81.07', dateTime: new Date().toISOString() };
    while ((await page.getByText(/81\.07/).count()) === 0) {
      await control('POST', 'realtime', { dataType: 'pricing', message });
    }

    await searchFor(page, 'crude');
    await see(page, '39 Results');
    const getPages = async () =>
      (await getRequests<Request>(/symbol\/search$/))
        // A request that is just coming in has no body yet.
        .filter(({ body }) => body?.query === 'crude')
        .map(({ body }) => body.page);
    await page.mouse.move(200, 500);
    while ((await getPages()).length < 2) await page.mouse.wheel(0, 400);
    assert.deepEqual(await getPages(), [1, 2]);

    await searchFor(page, 'alert(1)');
    await see(page, 'Label should not contain ( )');
    await searchFor(page, 'Brent (Nowhere)');
    await see(page, 'No Results');
    await searchFor(page, '');
    const recent = await page.getByTestId('recent-search').allInnerTexts();
    assert.deepEqual(
      recent.map((row) => row.split('\n')[0]),
      ['Brent (Nowhere)', 'crude', 'brent'],
    );
  }));

for (const email of ['full@example.com', 'china@example.com']) {
  test(`the second page of found news belongs to the same search, for ${email}`, () =>
    withApp({}, async ({ page }) => {
      await signIn(page, email);
      await page.getByTestId('news-item').first().waitFor();
      await byId(page, 'tab-button-search').click();
      await searchFor(page, 'crude');
      const totals: Record<number, number> = {};
      page.on('response', async (response) => {
        const asked =
          response.url().endsWith('/news/v1/search') && response.request().postDataJSON();
        if (asked?.query === 'crude') totals[asked.page] = (await response.json()).TotalRecordCount;
      });
      await byId(page, 'search/news').click();
      await byId(page, 'news-item').waitFor();
      await page.mouse.move(200, 500);
      while (!totals[2]) await page.mouse.wheel(0, 400);
      assert.equal(totals[2], totals[1]);
    }));
}

test('the results keep their place while a price profile covers them', () =>
  withSearch(async ({ page }) => {
    await searchFor(page, 'crude');
    await see(page, '39 Results');
    await assertPlaceIsKept(page);
  }));

test('a saved search comes back with its tab and its whole text, is renamed and deleted', () =>
  withSearch(async ({ page }) => {
    const save = async (text: string, label: string) => {
      await searchFor(page, text);
      await page.getByLabel('save search').click();
      await byId(page, 'search-label-input').fill(label);
      await answerDialog(page, 'save-button');
      await seeLit(page, 'save search');
      // The button could not take the focus from the dialog, as it was saving.
      await page.locator('[aria-label="save search"]:focus').waitFor();
    };
    await save('crude', 'Prices');
    await openTab(page, 'marketReports', 'Search reports');
    await save('oil & gas', 'Mine');

    await restart(page);
    await signIn(page);
    await byId(page, 'tab-button-search').click();
    await see(page, 'oil & gas');
    await page.getByText('Saved (4)').click();
    await page.getByText('Mine', { exact: true }).click();
    assert.equal(await page.getByPlaceholder('Search reports').inputValue(), 'oil & gas');
    await seeLit(page, 'save search');

    await searchFor(page, '');
    await byId(page, 'saved').click();
    await byId(page, 'saved-search-edit-icon').click();
    const labels = page.getByTestId('saved-search-label');
    await labels.nth(2).fill('mine ');
    assert.equal(await page.getByText('Search label already exists').count(), 2);
    assert.ok(await page.getByLabel('done').first().isDisabled());
    await labels.last().fill('Reports');
    await page.getByTestId('delete-button-icon').filter({ visible: true }).nth(2).click();
    await see(page, 'Are you sure you want to delete this Saved Search?');
    await answerDialog(page, 'delete-search-button');
    await see(page, 'Saved (3)');
    await page.getByText('Done').click();
    await page.getByTestId('saved-search').getByText('Reports').waitFor();
  }));

test('a search that the service refuses keeps its label in the dialog', () =>
  withSearch(async ({ page, control }) => {
    await searchFor(page, 'crude');
    await page.getByLabel('save search').click();
    const label = byId(page, 'search-label-input');
    await label.fill('Prices');
    await control('PUT', 'answers', [{ method: 'POST', path: 'searchBookmarks', status: 500 }]);
    await answerDialog(page, 'save-button');
    await page.getByText('The change could not be saved').waitFor();
    assert.equal(await label.inputValue(), 'Prices');

    await control('DELETE', 'answers');
    await answerDialog(page, 'save-button');
    await seeLit(page, 'save search');
    await label.waitFor({ state: 'detached' });
  }));

test('the bell belongs to the search on screen, and the enhanced search is asked for', () =>
  withSearch(async ({ page, control, getRequests }) => {
    await openTab(page, 'commentary', 'Search market commentary');
    await byId(page, 'enhanced-search-switch-icon').click();
    await searchFor(page, 'brent');
    await seeLit(page, 'alert', false);
    const searches = await getRequests<Request>(/news\/v1\/search$/);
    const search = searches.findLast(({ body }) => /brent/.test(String(body.query)));
    assert.equal(search?.body.opensearchsort, 'date');

    await page.getByRole('button', { name: 'alert', exact: true }).click();
    await seeLit(page, 'alert');

    const lateFacets = { path: '/search/facets', delay: 1000 };
    await control('PUT', 'answers', [lateFacets]);
    await searchFor(page, 'gas');
    await seeLit(page, 'alert', false);
    await searchFor(page, 'brent');
    await seeLit(page, 'alert');

    // The alert also belongs to the search while there is nothing to find.
    const noHits = { path: '/news/v1/search$', times: 1, body: { Items: [] } };
    await control('PUT', 'answers', [lateFacets, noHits]);
    await searchFor(page, 'brent');
    await see(page, 'No Results');
    await seeLit(page, 'alert');
    await page.getByRole('button', { name: 'alert', exact: true }).click();
    await seeLit(page, 'alert', false);

    await searchFor(page, 'quicksilver');
    await see(page, 'No Results');
    await page.getByRole('button', { name: 'alert', exact: true }).click();
    await seeLit(page, 'alert');
    await openTab(page, 'rationale', 'Search rationale');
    await seeLit(page, 'alert', false);
    await openTab(page, 'commentary', 'Search market commentary');
    await seeLit(page, 'alert');
    await page.getByRole('button', { name: 'alert', exact: true }).click();
    await seeLit(page, 'alert', false);
    const changes = await getRequests<Request>(/v1\/alert(\/(?!exist|newsletter).+)?$/);
    assert.deepEqual(
      changes.map(({ method }) => method),
      ['POST', 'DELETE', 'POST', 'DELETE'],
    );
    for (const { body } of changes.filter(({ method }) => method === 'POST')) {
      assert.match(JSON.stringify(body.KeyValues), /"subjectArea","Values":\["/);
    }

    await searchFor(page, 'brent');
    await page.getByTestId('news-item').filter({ visible: true }).first().click();
    await page.getByRole('dialog').getByText('Market Commentary').first().waitFor();
  }));
