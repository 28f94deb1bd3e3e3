/*
 * Checks where a press, a link or the back button leads, and what the bottom bar shows on the way.
 * Tests that need a failing or slow menu, or a smaller subscription, first tell the server through
 * control and then restart or sign in, so that the app meets the change while loading. Many checks
 * read a count or a list at once without waiting, so a wait for something that must be visible
 * comes before them.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, restart, signIn, withApp, withNews } from './harness';
import { followLink, inFront, openTab } from './steps';
import { eventually, getRestingBox, untilLifted, untilStill } from './waits';

after(closeBrowser);

/**
 * Gives the visible entries in the order of the document, such as "news" for "tab-button-news". It
 * does not wait, so the bar has to be there already.
 */
const getBar = (page: Page) =>
  page
    .locator('[data-testid^="tab-button-"]:visible')
    .evaluateAll((buttons) =>
      buttons.map((button) => button.getAttribute('data-testid')?.replace('tab-button-', '')),
    );

/**
 * The wait for the menu button makes sure that the bar is drawn before its entries are read.
 */
const start = async (page: Page) => {
  await signIn(page);
  await page.getByTestId('tab-button-menu').waitFor();
};

test('the bottom bar is the user’s own, and still is after a restart', () =>
  withApp({}, async ({ page }) => {
    await start(page);
    assert.deepEqual(await getBar(page), ['news', 'watchlist', 'search', 'alerts-feed', 'menu']);
    assert.equal(await page.getByTestId('customize').count(), 0);

    await page.getByTestId('tab-button-menu').click();
    await page.getByTestId('customize').click();
    await page.getByTestId('News').click();
    // A press on the name counts like one on the box.
    await page.getByTestId(/^Reports-\d+of/).click();

    // The handle for moving shows that the press on the name has put Reports into the bar.
    await page.getByLabel(/^Reports-reorder-button/).waitFor();
    await page.getByLabel(/^Search-reorder-button/).hover();
    // The place is measured before the mouse goes down, while the list is at rest. During the
    // drag, rows may give way.
    const target = await getRestingBox(page.getByLabel(/^Watchlist-reorder-button/));
    await page.mouse.down();
    // Moving before the row is lifted would not drag it.
    await untilLifted(page);
    await page.mouse.move(target.x + target.width / 2, target.y, { steps: 15 });
    await page.mouse.up();
    // The number of entries depends on how much of the menu has loaded.
    await page.getByTestId(/^Search-checked-1of/).waitFor();
    await page.getByTestId('done').click();
    await page.getByTestId('done').waitFor({ state: 'detached' });

    // News was taken off, Reports was added at the end, and Search was dragged above Watchlist.
    // The menu keeps the last place.
    const chosen = ['search', 'watchlist', 'alerts-feed', 'reports', 'menu'];
    assert.deepEqual(await getBar(page), chosen);
    await restart(page);
    await start(page);
    assert.deepEqual(await getBar(page), chosen);
  }));

/** Takes entries off the bottom bar, and puts others at its end. */
async function changeBar(page: Page, entries: string[]) {
  await openTab(page, 'menu');
  // Each press switches an entry on or off. One that is named twice, and was in the bar, is first
  // removed and then added again at the end.
  for (const id of ['customize', ...entries, 'done']) await page.getByTestId(id).click();
}

test('a press on the workspace opens it, also if the menu could not be loaded before', () =>
  withNews({}, async ({ page, control }) => {
    await changeBar(page, ['Search', 'Workspace']);
    await control('PUT', 'answers', [
      { path: 'menu.type=top', status: 500, times: 1, delay: 2000 },
    ]);
    await restart(page);
    await signIn(page);
    await inFront(page, 'news-item').first().waitFor();
    await page.getByTestId('tab-button-workspace').click();
    await page.getByTestId('workspace-card').first().waitFor();
  }));

test('a press on the workspace that has failed does not open it once the menu is loaded for another page', () =>
  withNews({}, async ({ page, control }) => {
    await changeBar(page, ['Search', 'Workspace']);
    // Without a number of times the failure lasts until the answers are replaced, so the press on
    // the workspace cannot succeed meanwhile.
    await control('PUT', 'answers', [{ path: 'menu.type=top', status: 500 }]);
    await restart(page);
    await signIn(page);
    await openTab(page, 'menu');
    await page.getByTestId('tab-button-workspace').click();
    // The press has to have failed before the menu is tried again, otherwise the test would not
    // show that it is forgotten.
    await page.getByTestId('notification-view').waitFor();
    await page.getByRole('button', { name: 'Commodity Markets' }).click();
    await control('PUT', 'answers', []);
    await page.getByRole('button', { name: 'Retry' }).click();
    // The list that the reader asked for stays in front. A remembered press would have opened the
    // workspace over it.
    await inFront(page, 'Oil-sub-menu-button').waitFor();
  }));

test('a menu that comes late leaves its reader where he is, and the workspace in the bottom bar', () =>
  withNews({}, async ({ page, control }) => {
    // News, Watchlist, Search and Alert Feed go, Workspace comes, and the second News puts that
    // entry back behind it. The bar is then workspace, news, menu.
    await changeBar(page, ['News', 'Watchlist', 'Search', 'Alert Feed', 'Workspace', 'News']);
    const path = 'menu.type=top';
    await control('PUT', 'answers', [
      { path, status: 500, times: 1 },
      { path, delay: 3000, times: 1 },
    ]);
    await restart(page);
    await signIn(page);
    await inFront(page, 'news-item').first().waitFor();

    // Listening begins before the press that asks again, and ok() passes over the answer with
    // status 500.
    const answer = page.waitForResponse((one) => one.url().includes('type=top') && one.ok());
    await page.getByTestId('tab-button-workspace').click();
    await openTab(page, 'menu');
    await page.getByTestId('customize').click();
    await page.getByTestId('done').waitFor();
    // Customizing is left by the back button without a change, so the bar has to come out of it as
    // it went in, though the menu is still loading.
    await page.goBack();
    await page.getByTestId('done').waitFor({ state: 'detached' });
    await openTab(page, 'news');
    // Only now does the menu arrive, with the reader on the news. The checks after it show that
    // neither the tab nor the bar has changed.
    await answer;
    await untilStill(page);
    assert.deepEqual(await getBar(page), ['workspace', 'news', 'menu']);
    await page.locator('[data-testid=tab-button-news][aria-selected=true]').waitFor();
  }));

test('the menu is marked on each screen that has no entry of its own in the bottom bar', () =>
  withNews({}, async ({ page }) => {
    for (const link of [
      'bookmarks',
      'alerts',
      'landingpage?path=moc',
      'topic?serviceline=Crude%20Oil&topic=Dubai',
    ]) {
      await followLink(page, link);
      await page.locator('[data-testid=tab-button-menu][aria-selected=true]').waitFor();
      // Going back to the news takes the mark off the menu, so each link has to set it anew.
      await openTab(page, 'news');
    }
  }));

test('beside another app, a tablet keeps all of its bar in reach, and its rows can be read', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    // This is the width of a phone, though the app was started as on a tablet.
    await page.setViewportSize({ width: 375, height: 820 });
    await openTab(page, 'menu');
    await openTab(page, 'news');
    // An element that is not drawn counts as width 0, so the check fails and is tried again.
    const getWidth = async (id: string) =>
      (await page.getByTestId(id).filter({ visible: true }).first().boundingBox())?.width ?? 0;
    await eventually(async () => assert.ok((await getWidth('news-item')) > 150));
    await openTab(page, 'watchlist');
    await eventually(async () => assert.ok((await getWidth('symbol-description')) > 100));
  }));

test('a screen shows its header although the one before was scrolled', () =>
  withNews({}, async ({ page }) => {
    // Without a box this is undefined, which Number turns into NaN. Both comparisons below are
    // then false, and eventually goes on trying.
    const getTop = async (title: string) =>
      (await page.getByTestId('screen-header').getByText(title, { exact: true }).boundingBox())?.y;
    // The tab is drawn beforehand.
    await openTab(page, 'alerts-feed');
    await openTab(page, 'news');
    await page.getByTestId('news-item').first().hover();
    // Each try scrolls 100 pixels further, until the title has left the screen at the top.
    await eventually(async () => {
      await page.mouse.wheel(0, 100);
      assert.ok(Number(await getTop('News & Insights')) < 0);
    });
    await openTab(page, 'alerts-feed');
    await eventually(async () => assert.ok(Number(await getTop('Alert Feed')) > 0));
  }));

test('a title stands in the centre, and takes the room beside the buttons where it needs more', () =>
  withNews({}, async ({ page }) => {
    await followLink(page, 'bookmarks');
    const title = inFront(page, 'screen-header').getByText('Saved Items', { exact: true });
    const getPlace = async (width: number) => {
      await page.setViewportSize({ width, height: 800 });
      const box = await getRestingBox(title);
      // The offset is the distance between the two centres. A title 90 wide at x = 150 has its
      // centre at 195, which on a screen of 390 gives 0.
      return { offset: Math.abs(box.x + box.width / 2 - width / 2), width: box.width };
    };
    const wide = await getPlace(390);
    assert.ok(wide.offset < 1);
    const narrow = await getPlace(270);
    assert.ok(narrow.offset > 1);
    // On the narrow screen the title may leave the centre but must keep its full width.
    assert.equal(narrow.width, wide.width, 'The title is cut');
  }));

test('the back button leads up through the menu, and first closes what stands above it', () =>
  withApp({}, async ({ page }) => {
    const title = (name: string) => page.getByTestId(`${name}-heading`).filter({ visible: true });
    await start(page);
    await page.getByTestId('tab-button-menu').click();
    await page
      .getByTestId(/^commodity-markets-menu-button/)
      .first()
      .click();
    await title('Commodity Markets').waitFor();
    // The second press of a double press hits an entry of the next screen.
    await page.mouse.down({ clickCount: 2 });
    // The mouse has not moved since the click on the menu entry, so this press lands on what the
    // next screen shows at the same spot.
    await page.mouse.up({ clickCount: 2 });
    await page.getByTestId('Oil-sub-menu-button').first().click();
    // Had the second press opened an entry, another heading would stand here.
    await title('Oil').waitFor();

    await page.goBack();
    await title('Commodity Markets').waitFor();
    await page.keyboard.press('Escape');
    await page.getByTestId('customize').click();
    await page.getByTestId('done').waitFor();
    // With customizing open, the first step back closes only that and leaves the menu beneath it
    // in place.
    await page.goBack();
    await page.getByTestId('done').waitFor({ state: 'detached' });
    await page.getByTestId('customize').waitFor();
  }));

test('a link followed before signing in opens its page afterwards', () =>
  withApp({}, async ({ page, address }) => {
    await page.goto(`${address}/#tavrin/spotlights?keySector=Crude%20Oil`);
    // A change of the hash alone does not load a page again. The reload makes the app start with
    // the link in its address, before anybody has signed in.
    await page.reload();
    await start(page);
    await page.locator('[data-testid="tab-button-menu"][aria-selected="true"]').waitFor();
    await page.getByText('Spotlights').filter({ visible: true }).first().waitFor();
  }));

test("the browser's back button leads from each link to what stood there before", () =>
  withNews({}, async ({ page }) => {
    const header = page.getByTestId('screen-header').filter({ visible: true });
    for (const [symbol, name] of Object.entries({ PCA123: 'Dated Brent', GEG248: 'Henry Hub' })) {
      await followLink(page, `priceprofile?symbol=${symbol}`);
      await header.getByText(name).waitFor();
    }
    await followLink(page, 'landingpage?path=heards');
    await header.getByText('Heards').waitFor();
    // The names come in the reverse order of the links: each step back undoes exactly one of them.
    for (const name of ['Henry Hub', 'Dated Brent']) {
      await page.goBack();
      await header.getByText(name).waitFor();
    }
    await page.goBack();
    await page.getByTestId('price-profile-summary').waitFor({ state: 'detached' });
    // The menu, from which the heards had been reached.
    await inFront(page, 'customize').waitFor();
  }));

test('the way back from a link does not open an earlier one whose page was closed', () =>
  withNews({}, async ({ page }) => {
    const profile = page.getByTestId('price-profile-summary');
    await followLink(page, 'priceprofile?symbol=PCA123');
    await profile.waitFor();
    // Escape closes the page without the browser's back button, so an entry for the first link
    // could be left in the history.
    await page.keyboard.press('Escape');
    await profile.waitFor({ state: 'detached' });
    await openTab(page, 'watchlist');

    await followLink(page, 'priceprofile?symbol=GEG248');
    await profile.getByText('Henry Hub').first().waitFor();
    await page.goBack();
    await profile.waitFor({ state: 'detached' });
    // One step back must lead to the watchlist, where the second link was followed, and not to the
    // page closed earlier.
    await page.locator('[data-testid=tab-button-watchlist][aria-selected=true]').waitFor();
    await page.getByText('Dated Brent').filter({ visible: true }).first().waitFor();
    assert.equal(await profile.count(), 0);
  }));

test('a followed link leaves the address, can be followed again, and is not there after a reload', () =>
  withNews({}, async ({ page }) => {
    const profile = page.getByTestId('price-profile-summary');
    const follow = async () => {
      await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=PCA123"');
      await profile.waitFor();
      // The address has to be cleared: setting the hash to the value it already has fires no
      // event, so the same link would do nothing the second time.
      await page.waitForFunction(() => window.location.hash === '');
    };
    await follow();
    await page.keyboard.press('Escape');
    await profile.waitFor({ state: 'detached' });
    await follow();
    // The first round was closed with Escape, this one with the back button. Both ways must leave
    // the link ready to be followed again.
    await page.goBack();
    await profile.waitFor({ state: 'detached' });
    await follow();
    // The page is still open at this point, so the restart shows that the link was not kept.
    await restart(page);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    assert.equal(await profile.count(), 0);
  }));

test('a link opens over the dashboard, and its way back leads to where the reader was', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    const follow = (link: string) => page.evaluate(`location.hash = "#tavrin/${link}"`);
    const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
    const profile = page.getByTestId('price-profile-summary');
    const heading = (name: string) => page.getByTestId(`${name}-heading`).filter({ visible: true });

    await page.getByTestId('tab-button-menu').click();
    await page
      .getByTestId(/^commodity-markets-menu-button/)
      .first()
      .click();
    // The menu is left on one of its inner pages, and an article is opened over the news. Links
    // have to cope with both.
    await heading('Commodity Markets').waitFor();
    await page.getByTestId('tab-button-news').click();
    await page.getByTestId('news-item').nth(1).click();
    await page.getByRole('dialog').waitFor();
    // The requests so far are forgotten, so that the list checked below holds only what the links
    // caused.
    await control('DELETE', 'requests');

    await follow('priceprofile?symbol=PCA123');
    await profile.getByText('Dated Brent').first().waitFor();
    assert.equal(await page.getByRole('dialog').count(), 0);
    await follow('priceprofile?symbol=PCX001');
    await profile.getByText('Dubai').first().waitFor();
    // The second profile takes the place of the first instead of lying on top of it, so a single
    // Escape is enough to reach the news.
    assert.equal(await profile.count(), 1);
    await page.keyboard.press('Escape');
    await page.getByTestId('news-item').filter({ visible: true }).first().waitFor();
    // The dashboard was not loaded again.
    assert.deepEqual(await getRequests(/menus|userprofile/i), []);

    await page.getByTestId('tab-button-watchlist').click();
    // A press changes the tab only in the next frame, so wait for it before following the link.
    await page.locator('[data-testid=tab-button-watchlist][aria-selected=true]').waitFor();
    await follow('landingpage?path=heards');
    await shown('Heards').first().waitFor();
    await follow('spotlights?keySector=Crude%20Oil');
    await shown('Spotlights').first().waitFor();
    await page.keyboard.press('Escape');
    await page.getByTestId('customize').filter({ visible: true }).waitFor();
  }));

test('an open list goes when a link brings something else to the front', () =>
  withNews({}, async ({ page }) => {
    const follow = (link: string) => page.evaluate(`location.hash = "#tavrin/${link}"`);
    await follow('analytics/time-series?sector=Crude%20Oil&datatype=Flow%20Volume');
    await page.getByTestId('analytic-template-data-item').first().waitFor();
    await page.getByTestId('dropDownPicker').click();
    await page.getByRole('listbox').waitFor();

    await follow('priceprofile?symbol=PCA123');

    await page.getByTestId('price-profile-summary').waitFor();
    // The count is read at once, after the profile has appeared: by then the list must be gone
    // already.
    assert.equal(await page.getByRole('listbox').count(), 0);
  }));

test('every door tells of a page that the subscription no longer has, and leaves what is read', () =>
  withNews({}, async ({ page, control }) => {
    const press = (id: string) => page.getByTestId(id).filter({ visible: true }).last().click();
    // Waiting until the message has gone keeps it from being taken for the next refusal.
    const seeRefusal = async () => {
      const refusal = page.getByText(/^This page is not part of your current subscription/);
      await refusal.waitFor();
      await refusal.waitFor({ state: 'detached' });
    };
    await followLink(page, 'landingpage?path=heards');
    // The page is saved while the subscription still includes it, so that it can be opened from
    // the saved items after it has been taken away.
    await press('bookmark-button-icon');
    await page.getByText('Manage').last().waitFor();
    // The new list replaces the old one and no longer includes the heards, while the price profile
    // stays allowed as a page to return to.
    await control('PATCH', 'users/full@example.com', {
      pages: ['tvn__allow__mobile__app__access', 'tvn__price__profile'],
    });
    await restart(page);
    // The first door is a link that waits for the sign-in. Later ones are a link in the running
    // app and the entries among the saved items.
    await followLink(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');
    await signIn(page);
    await seeRefusal();

    await followLink(page, 'priceprofile?symbol=PCA123');
    const profile = page.getByTestId('price-profile-summary');
    await profile.waitFor();
    await followLink(page, 'landingpage?path=heards');
    await seeRefusal();
    // The refused link must leave the profile in front, without a blank page or a step back.
    assert.ok(await profile.isVisible());

    await followLink(page, 'bookmarks');
    await press('page-name');
    await seeRefusal();
    await press('bookmark/searches');
    await press('search-name');
    await seeRefusal();
    await press('bookmark/dashboards');
    await press('dashboards-name');
    await seeRefusal();
  }));

for (const size of ['phone', 'tablet'] as const) {
  test(`whoever has nothing to search starts in the menu on a ${size}`, () =>
    withApp({ size }, async ({ page, control }) => {
      // None of these pages can be searched, so neither the start nor the bar may offer a search.
      await control('PATCH', 'users/full@example.com', {
        pages: ['tvn__allow__mobile__app__access', 'tvn__heards', 'tvn__notifications'],
      });
      await signIn(page);
      await page.getByRole('button', { name: 'Market Activity' }).waitFor();
      assert.equal(await page.getByText('Search', { exact: true }).count(), 0);
      await page.getByTestId('customize').click();
      // The list has to be filled before the next count, as an empty sheet would have no search
      // either.
      await page.getByTestId('sheet-panel').getByText('Saved Items').first().waitFor();
      assert.equal(await page.getByText('Search', { exact: true }).count(), 0);
    }));
}

test('when the top menu fails, its entry stays and offers to try again', () =>
  withApp({}, async ({ page, control }) => {
    await control('PUT', 'answers', [{ path: 'type=top', status: 500 }]);
    await start(page);
    await page.getByTestId('tab-button-menu').click();
    await page
      .getByTestId(/^commodity-markets-menu-button/)
      .first()
      .click();
    const retry = page.getByRole('button', { name: 'Retry' });
    await retry.waitFor();
    // The failure is lifted before the press, so the retry itself has to bring the menu, without a
    // restart.
    await control('PUT', 'answers', []);
    await retry.click();
    await page.getByTestId('Oil-sub-menu-button').first().waitFor();
  }));

type UsageEvent = { name: string; params?: { location?: string } };

test('the reports of use name the list of a price, and screens whose tabs have no name', () =>
  withNews({}, async ({ page, control }) => {
    await openTab(page, 'watchlist');
    await page.getByText('Dubai', { exact: true }).filter({ visible: true }).click();
    await page.getByTestId('priceProfile/details').waitFor();
    await followLink(page, '#tavrin/clientEvents?keySector=LNG');
    await page.getByTestId('clientEventsNews-filter-button-icon').waitFor();

    // Reports may reach the server some time after the screen is shown, so they are asked for
    // repeatedly.
    await eventually(async () => {
      const events: UsageEvent[] = await control('GET', 'events');
      const find = (wanted: string) => events.filter(({ name }) => name === wanted);
      assert.equal(find('symbol')[0]?.params?.location, 'Watchlist');
      // Exactly one report is expected: the screen must be named, and not counted twice.
      assert.equal(find('/client-events').length, 1);
    });
  }));
