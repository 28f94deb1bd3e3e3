/*
 * Saves articles from the feed into lists and checks two things against each other: the mark on
 * the page and the lists that the app sends to the service. The latter come from the last PATCH in
 * the log, whatever its answer was, and that request carries the lists with their articles. Rules
 * for slow, refused or cut writes are set before the press that causes the write. Tests that
 * restart the app sign in again afterwards, and expect the change to be sent once more from what
 * the device has kept.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, restart, signIn, withApp, withSecondDevice } from './harness';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

type Folder = { category: { name: string; items: { name: string }[] } };
type Request = { method: string; path: string; body: { payload: { bookmarks: Folder[] } } };

/**
 * Spread into the rules so that they touch only writes. The lists can still be read meanwhile.
 */
const saving = { method: 'PATCH', path: '/configurations/bookmarks/' };

/**
 * The steps begin only when an article of the feed shows as saved, so the lists have been loaded
 * by then. A test that cuts them off from the start has to use withApp instead, as this wait would
 * not end well.
 */
const withFeed = (steps: (app: App) => Promise<void>) =>
  withApp({}, async (app) => {
    await start(app.page);
    await steps(app);
  });

/** Opens the feed and waits for the marks of the articles that the user has saved before. */
async function start(page: Page) {
  await signIn(page);
  await page.locator('[aria-label^="bookmark"][aria-pressed="true"]').first().waitFor();
}

const cards = (page: Page) => page.getByTestId('news-item-container');
const markOf = (page: Page, card: number) =>
  cards(page).nth(card).getByRole('button', { name: 'bookmark' });
/** Without scrolling the feed to it first. */
const press = (page: Page, card: number) =>
  markOf(page, card).evaluate((mark: HTMLElement) => mark.click());
/**
 * Anything but 'true' counts as unmarked, a missing attribute included.
 */
const isMarked = async (page: Page, card: number) =>
  (await markOf(page, card).getAttribute('aria-pressed')) === 'true';
const getHeadline = (page: Page, card: number) =>
  cards(page).nth(card).getByTestId('news-item').innerText();

/** The lists that the app last sent to the service. */
async function getFolders({ getRequests }: App): Promise<Folder['category'][]> {
  const requests = await getRequests<Request>(/bookmarks/);
  // The log also holds reads, so the last entry that is a PATCH is taken.
  const last = requests.findLast(({ method }) => method === 'PATCH');
  // Before the first write there are no lists, which lets a caller that polls try again instead of
  // failing on undefined.
  return last?.body.payload.bookmarks.map(({ category }) => category) ?? [];
}

/**
 * A name appears once for each list that holds it: an article in two lists gives two entries. A
 * count of 1 thus rules out both a double entry and a second list.
 */
const getSaved = async (app: App) =>
  (await getFolders(app)).flatMap(({ items }) => items.map(({ name }) => name));

async function openSavedItems(page: Page) {
  await page.getByTestId('tab-button-menu').click();
  await page.getByText('Saved Items').filter({ visible: true }).click();
  await page.getByTestId('dropDownPicker').waitFor();
}

test('a mark answers within a frame, and a double tap saves the article once', () =>
  withFeed(async (app) => {
    const { page, control } = app;
    // The answer takes 300 ms, so a mark that changes within a frame cannot have waited for it.
    await control('PUT', 'answers', [{ ...saving, delay: 300 }]);
    assert.equal(await isMarked(page, 0), false);
    const headline = await getHeadline(page, 0);

    // Both clicks and the check run inside the page, because a trip between test and browser could
    // take longer than a frame.
    const isAnswered = await markOf(page, 0).evaluate(async (mark: HTMLElement) => {
      const card = mark.closest('[data-testid="news-item-container"]');
      mark.click();
      mark.click();
      // The promise settles with the next frame.
      await new Promise(requestAnimationFrame);
      // The mark is looked up again from its card, in case the element clicked has been replaced
      // by another.
      return card?.querySelector('[aria-label^="bookmark"]')?.getAttribute('aria-pressed');
    });
    // A second tap that took the first one back would leave 'false' here.
    assert.equal(isAnswered, 'true');

    await page.getByText('Added to To read this week').waitFor();
    await untilQuiet(app);
    assert.equal((await getSaved(app)).filter((name) => name === headline).length, 1);
    assert.equal(await isMarked(page, 0), true);
  }));

test('the first article saved on a device is kept while there is no connection', () =>
  withApp({}, async (app) => {
    const { page, control } = app;
    // Set before the sign-in and without a method, so reads are cut as well as writes, and the
    // device gets no lists to begin with.
    await control('PUT', 'answers', [{ path: '/configurations/bookmarks', drop: true }]);
    await signIn(page);
    await cards(page).first().waitFor();
    await untilQuiet(app);
    const headline = await getHeadline(page, 0);
    await press(page, 0);
    await page.getByTestId('offline-dialog-refresh').waitFor();
    // The rule has no count. It has to go before the refresh, which would fail again otherwise.
    await control('DELETE', 'answers');
    await page.getByTestId('offline-dialog-refresh').click();
    await eventually(async () => assert.ok((await getSaved(app)).includes(headline)));
    assert.equal(await isMarked(page, 0), true);
  }));

test('an article goes into other lists, and is found, moved and removed there', () =>
  withFeed(async (app) => {
    const { page, control } = app;
    const headline = await getHeadline(page, 0);
    const row = page.getByTestId('article-name').filter({ hasText: headline });
    await press(page, 0);
    await page.getByText('Change').click();
    await page.getByTestId('add-to-new-bookmarks-button').click();
    // Differs from the existing 'Gas cargoes' in its capital and in the space at its end, and must
    // still count as the same name.
    await page.getByTestId('input-dialog-textfield').fill('gas cargoes ');
    await page.getByText('This name is already taken.').waitFor();
    await page.getByTestId('input-dialog-textfield').fill('Morning call');
    // A list that the service refuses keeps its name.
    await untilQuiet(app);
    // The app is quiet by now, so the write of the first press is through and only the new list is
    // refused.
    await control('PUT', 'answers', [{ ...saving, status: 500 }]);
    await page.getByTestId('bookmarks-save-create-new').click();
    await page.getByText('The change could not be saved').waitFor();
    await control('DELETE', 'answers');
    // The name is not typed again: the field must have kept it.
    await page.getByTestId('bookmarks-save-create-new').click();
    await page.getByText('Added to Morning call').waitFor();

    await openSavedItems(page);
    await page.getByTestId('dropDownPicker').click();
    await page.getByText('Morning call').last().click();
    await row.waitFor();
    assert.equal(await page.getByTestId('article-name').count(), 1);

    await page.getByTestId('context-menu-icon').click();
    await page.getByText('Add to Folder').click();
    await page.getByTestId('sheet-panel').getByText('Crude desk').click();
    await page.getByTestId('add-to-new-bookmarks-button').click();
    await page.getByTestId('input-dialog-textfield').fill('Evening call');
    await page.getByTestId('bookmarks-save-create-new').click();
    await page.getByText('Added to Evening call').waitFor();
    // Adding the article elsewhere must not switch the list on display.
    await page.getByTestId('dropDownPicker').getByText('Morning call').waitFor();
    await eventually(async () => {
      // Keeps the lists that hold the article. Their order is compared too: 'To read this week'
      // comes from the first press, the other three from the steps since.
      const holders = (await getFolders(app)).filter(({ items }) =>
        items.some(({ name }) => name === headline),
      );
      assert.deepEqual(
        holders.map(({ name }) => name),
        ['Crude desk', 'To read this week', 'Morning call', 'Evening call'],
      );
    });

    await page.getByTestId('context-menu-icon').click();
    await page.getByText('Remove', { exact: true }).click();
    // The removal concerns the open list alone, which is why the article is then looked for in
    // 'Crude desk'.
    await page.getByText('No saved items in this folder').waitFor();
    await page.getByTestId('dropDownPicker').click();
    await page.getByText('Crude desk').last().click();
    await row.scrollIntoViewIfNeeded();
    await row.click();
    await page.getByTestId(headline).first().waitFor();
  }));

test('new lists that are refused after a restart are asked for again, with their articles', () =>
  withFeed(async (app) => {
    const { page, control } = app;
    const field = page.getByTestId('input-dialog-textfield');
    const headlines = [await getHeadline(page, 0), await getHeadline(page, 2)];
    const names = ['Morning call', 'Evening call'];
    // The writes are still unanswered when the app restarts, so it cannot know whether the lists
    // were accepted.
    await control('PUT', 'answers', [{ ...saving, delay: 30_000 }]);
    for (const [index, name] of names.entries()) {
      // Index 0 gives card 0 and index 1 gives card 2, the cards whose headlines were read above.
      await press(page, 2 * index);
      await page.getByText('Change').click();
      await page.getByTestId('add-to-new-bookmarks-button').click();
      await field.fill(name);
      await field.press('Enter');
      // The next round uses the same field, and must not fill the one that is just closing.
      await field.waitFor({ state: 'detached' });
    }
    await restart(page);
    // Has to be in force before the app starts again, so that the writes it repeats are refused.
    await control('PUT', 'answers', [{ ...saving, status: 500 }]);

    await start(page);
    await field.waitFor();
    await untilQuiet(app);
    await control('DELETE', 'answers');
    // Finds each form by the name it already holds, which shows that the names have outlived the
    // restart.
    for (const name of names) await page.locator(`input[value="${name}"]`).press('Enter');
    await page.getByText('Added to Evening call').waitFor();
    await eventually(async () => {
      const saved = await getSaved(app);
      for (const headline of headlines) assert.ok(saved.includes(headline), headline);
    });
  }));

test('nothing is lost when the app is left while it saves', () =>
  withFeed(async (app) => {
    const { page, control } = app;
    const headlines = [await getHeadline(page, 0), await getHeadline(page, 2)];
    // The delay leaves time to restart before an answer, and the answer would be a refusal anyway.
    // The articles can only come back from the device.
    await control('PUT', 'answers', [{ ...saving, delay: 5000, status: 500 }]);
    await press(page, 0);
    await press(page, 2);
    await restart(page);
    // An empty list takes the place of the rule, so the writes after the restart succeed.
    await control('PUT', 'answers', []);

    await start(page);
    await eventually(async () => {
      const saved = await getSaved(app);
      for (const headline of headlines) assert.ok(saved.includes(headline), headline);
    });
    assert.deepEqual([await isMarked(page, 0), await isMarked(page, 2)], [true, true]);
  }));

test('a refused change is taken back, and the user is told', () =>
  withFeed(async (app) => {
    const { page, control } = app;
    // Serves once: the write of the first mark is refused, and that of the second goes through.
    await control('PUT', 'answers', [{ ...saving, status: 500, times: 1, delay: 200 }]);
    // The notice is shown only briefly, so wait for it before pressing. The notice of a later press
    // would cover it, so both marks are pressed at once.
    const notice = page.getByText('The change could not be saved').waitFor();
    // Both clicks happen in one run inside the page, with no pause in which the first refusal
    // could arrive.
    await cards(page).evaluateAll((all) => {
      for (const card of [all[0], all[2]])
        card?.querySelector<HTMLElement>('[aria-label^="bookmark"]')?.click();
    });
    await notice;
    await eventually(async () => {
      // Card 0 is taken back and card 2 stays, so a refusal must not undo a change that was made
      // after it.
      assert.deepEqual([await isMarked(page, 0), await isMarked(page, 2)], [false, true]);
      assert.ok((await getSaved(app)).includes(await getHeadline(page, 2)));
    });
  }));

// With true the write is lost before it takes effect, with 'answer' only its confirmation is. The
// app cannot tell the two apart, and must end with one entry in both.
for (const [moment, drop] of Object.entries({ before: true, after: 'answer' })) {
  test(`an article is saved once when the connection is cut ${moment} the write`, () =>
    withFeed(async (app) => {
      const { page, control, getRequests } = app;
      await control('PUT', 'answers', [{ ...saving, drop, times: 1 }]);
      const headline = await getHeadline(page, 0);
      await press(page, 0);
      await eventually(async () => {
        // The dots stand for the slashes of the path, and the last one asks for something after
        // 'bookmarks'. Waiting for the write makes sure that the restart comes after the cut.
        const writes = await getRequests<Request>(/configurations.bookmarks./);
        assert.ok(writes.some(({ method }) => method === 'PATCH'));
      });
      assert.equal(await isMarked(page, 0), true);
      await restart(page);
      await start(page);
      await eventually(async () => {
        const saved = (await getSaved(app)).filter((name) => name === headline);
        // Repeating the write after the restart must neither lose the article nor add it twice.
        assert.equal(saved.length, 1);
        assert.equal(await isMarked(page, 0), true);
      });
    }));
}

test('a folder stays open when another device gives it another name', () =>
  withFeed(async (app) => {
    // Takes the page as a parameter, since both devices open the same folder.
    const open = async (page: Page) => {
      await openSavedItems(page);
      await page.getByTestId('dropDownPicker').click();
      await page.getByText('Gas cargoes').last().click();
      await page.getByText('Atlantic LNG').waitFor();
    };
    const { page } = app;
    await open(page);
    await withSecondDevice(app, {}, async (other) => {
      await open(other);
      await other.getByTestId('edit-button-icon').filter({ visible: true }).click();
      await other.getByPlaceholder('Enter a List name').fill('Cargoes');
      await other.getByTestId('done').click();
      await other.getByTestId('dropDownPicker').getByText('Cargoes').waitFor();
      // The new name has to reach the service before the second device is closed.
      await untilQuiet(app);
    });
    // The first device still has the folder open under its old name. Its change must go into the
    // renamed folder, whose other article stays on display.
    await page.getByTestId('context-menu-icon').first().click();
    await page.getByText('Remove', { exact: true }).click();
    await page.getByTestId('dropDownPicker').getByText('Cargoes').waitFor();
    await page.getByText('Atlantic LNG').waitFor();
  }));
