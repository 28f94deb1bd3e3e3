/*
 * Follows the app from its start to the first screen: whether the build may be used at all, and
 * which screen ends up in front when a preferred workspace, a link and the user's own presses
 * compete. The tablet tests share a wrapper that writes the preference into the app's storage
 * before anything else happens. Answers are then delayed to force an awkward order of events.
 * Since a workspace that opens too late would be the mistake, most of these tests wait for quiet
 * before they look at what is in front.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { type App, closeBrowser, signIn, withApp } from './harness';
import { inFront, openTab } from './steps';
import { changeStorage } from './storedState';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

type Report = { type: string; name: string; userId?: string };

/**
 * Gives both platforms the same limits, as JSON within a string. With (5, 5) every build below 5
 * is shut out, while (1, 5) admits it and merely offers the update.
 */
const versions = (min: number, newest: number) => ({
  versions: JSON.stringify({ ios_min: min, android_min: min, ios: newest, android: newest }),
});

test('a build that is too old leads only to the store', () =>
  withApp({ config: versions(5, 5) }, async (app) => {
    await app.page.getByTestId('update-app-button').waitFor();
    assert.equal(await app.page.getByTestId('email-input').count(), 0);
  }));

test('an update is offered once, and what is done in the app is reported', () =>
  withApp({ config: versions(1, 5) }, async (app) => {
    const { page } = app;
    await page.getByTestId('not-now-button').click();
    await page.getByTestId('not-now-button').waitFor({ state: 'detached' });
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();

    // Reports may arrive after the screen they tell of, so the whole check is repeated until it
    // holds.
    await eventually(async () => {
      const reports: Report[] = await app.control('GET', 'events');
      const names = reports.map(({ type, name }) => `${type} ${name}`);
      const news = names.indexOf('screen /news-and-insights/top-news');
      // A name that is not found has the index -1, which would count as being before the news.
      // That is why the login must also be included. If the news are missing, no index is below -1
      // and the check fails, too.
      assert.ok(names.includes('screen /login') && names.indexOf('screen /login') < news);
      assert.ok(reports.find(({ name }) => name === 'login')?.userId);
    });

    await page.reload();
    await page.getByTestId('email-input').waitFor();
    await untilQuiet(app);
    // Counted only after the start has settled, as the offer might otherwise still be on its way.
    assert.equal(await page.getByTestId('not-now-button').count(), 0);
  }));

/** A tablet whose user has chosen the workspace as the first screen. */
const withWorkspaceFirst = (steps: (app: App) => Promise<void>) =>
  withApp({ size: 'tablet' }, async (app) => {
    // By now the app has created its storage.
    await app.page.getByTestId('email-input').waitFor();
    // The entry root lists the names of the parts, and each part has an entry of its own under
    // root/ and its name.
    await changeStorage(app, 'tavrin', {
      root: ['settings', '_persist'],
      'root/settings': { startTab: 'workspace' },
      'root/_persist': { version: 0 },
    });
    await steps(app);
  });

const seeWorkspace = ({ page }: App) => page.getByTestId(/^workspace-name-/).waitFor();

test('a tablet begins with the workspace, but not for who is searching already', () =>
  withWorkspaceFirst(async (app) => {
    const { page, control } = app;
    await signIn(page);
    await seeWorkspace(app);

    await page.reload();
    await control('PUT', 'answers', [{ path: 'type=top', delay: 5000 }]);
    // The wait is set up before the sign-in, so that the answer cannot slip by. It takes five
    // seconds, in which the user goes to the search; when it comes at last, the workspace must not
    // push in front.
    const menu = page.waitForResponse(/type=top/);
    await signIn(page);
    await openTab(page, 'search');
    await menu;
    await untilQuiet(app);
    await inFront(page, 'tab-button-search').waitFor();
  }));

test('what a link has opened stays in front of the workspace with which a tablet begins', () =>
  withWorkspaceFirst(async (app) => {
    const { page, address, control } = app;
    const start = async (link: string) => {
      await page.goto(`${address}/#tavrin/${link}`);
      // Going to an address that differs only after the # does not load the page anew. The reload
      // makes the app start with the link.
      await page.reload();
      await signIn(page);
    };
    await start('priceprofile?symbol=PCA123');
    await page.getByTestId('price-profile-summary').waitFor();
    await untilQuiet(app);
    // Going back from what the link opened must lead to the workspace, so it has opened below and
    // not been skipped.
    await inFront(page, 'back-button-icon').click();
    await seeWorkspace(app);

    const message = { id: 'linked', contentType: 'News', publication: 'Oil' };
    await control('POST', 'realtime', { dataType: 'articles', message });
    // The article comes a second and a half late, so the workspace has the chance to open first
    // and cover it.
    await control('PUT', 'answers', [{ path: '/article/linked', delay: 1500 }]);
    await start('newsArticle?articleID=linked');
    await page.getByText('Related News').first().waitFor();
    await page.keyboard.press('Escape');
    await seeWorkspace(app);
  }));

for (const [does, link] of [
  ['leads there', 'news'],
  ['opens nothing', 'newsArticle?articleID=unknown'],
]) {
  test(`a tablet that begins with the workspace stays on the news if a link ${does}`, () =>
    withWorkspaceFirst(async (app) => {
      const { page, address } = app;
      await page.goto(`${address}/#tavrin/${link}`);
      await page.reload();
      await signIn(page);
      await page.getByTestId('news-item').first().waitFor();
      await untilQuiet(app);
      // In both cases the news must still be in front after everything has loaded. The short limit
      // makes a failure show soon.
      await inFront(page, 'news-item').waitFor({ timeout: 5000 });
    }));
}

test('the news stay open below an article whose link has tried the patience of their reader', () =>
  withWorkspaceFirst(async (app) => {
    const { page, address, control } = app;
    const message = { id: 'late', contentType: 'News', publication: 'Oil' };
    await control('POST', 'realtime', { dataType: 'articles', message });
    let answer = () => {};
    // The function given to a promise runs at once, so answer is already the real resolve when the
    // route below is set up. Calling it later lets the held request go on.
    const isRead = new Promise<void>((resolve) => (answer = resolve));
    await page.route('**/search/article/late*', async (route) => {
      await isRead;
      await route.continue();
    });
    await page.goto(`${address}/#tavrin/newsArticle?articleID=late`);
    await page.reload();
    await signIn(page);
    // The request is still held at this point, and the app has told the user about the delay. Only
    // then is the answer released, which makes the article open long after the start is over.
    await page.getByText('This is taking longer than usual').waitFor();
    await untilQuiet(app);
    answer();
    await page.getByText('Related News').first().waitFor();
    await untilQuiet(app);
    // Closing the late article must uncover the news, not a workspace that has been opened beneath
    // it in the meantime.
    await page.keyboard.press('Escape');
    await inFront(page, 'news-item').waitFor({ timeout: 5000 });
  }));
