import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, withApp, withNews } from './harness';
import { inFront, turnTo } from './steps';
import { getRestingBox } from './waits';

after(closeBrowser);

const focused = (page: Page, selector: string) => page.locator(`${selector}:focus`).waitFor();

test('a mark says its article and whether that is saved', () =>
  withNews({}, async ({ page }) => {
    const card = page.getByTestId('news-item-container').first();
    const name = `bookmark, ${await card.getByTestId('news-item').innerText()}`;
    await card.getByRole('button', { name, pressed: false }).press('Space');
    await card.getByRole('button', { name, pressed: true }).waitFor();
  }));

test('a mark keeps the focus while it is saved', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-menu').click();
    await page.getByRole('button', { name: 'Reports', exact: true }).click();
    const mark = page.getByTestId('report-item-bookmark-button-icon').first();
    await mark.press('Space');
    await mark.and(page.locator('[aria-pressed="true"]:focus')).waitFor();
  }));

test('the buttons of a row say which row it is', () =>
  withNews({}, async ({ page }) => {
    const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
    await page.getByTestId('tab-button-watchlist').click();
    await press('actions, Dubai');
    await page.getByTestId('sheet-panel').getByText('Dubai', { exact: true }).waitFor();
    await page.keyboard.press('Escape');
    await page.getByTestId('tab-button-menu').click();
    await press('Reports');
    const card = page.getByTestId('report-item').first();
    const titles = ['report-title', 'report-title-body'].map((id) => card.getByTestId(id));
    const name = (await Promise.all(titles.map((title) => title.innerText()))).join(', ');
    await card.getByRole('button', { name: `download pdf, ${name}`, exact: true }).waitFor();
    await card.getByRole('button', { name: `bookmark, ${name}`, exact: true }).waitFor();
  }));

test('a row of tabs is one stop, and the arrow keys lead along it', () =>
  withNews({}, async ({ page }) => {
    const bar = page.getByRole('navigation').getByRole('tablist');
    await bar.getByRole('tab', { name: 'Search' }).press('Enter');
    await focused(page, '[data-testid="tab-button-search"][aria-selected=true]');
    await page.getByTestId('search-input').focus();
    const go = async (key: string, end: string) => {
      await page.keyboard.press(key);
      await focused(page, `[data-testid="${end}"]`);
    };
    await go('Shift+Tab', 'search/prices');
    await go('ArrowRight', 'search/calculatedCurves');
    await go('ArrowRight', 'search/forwardCurves');
    await go('Tab', 'search-input');
    await go('Shift+Tab', 'search/prices');
    await page.keyboard.press('ArrowLeft');
    await focused(page, '[role=tab][aria-selected=false]');
    await go('ArrowRight', 'search/prices');
    await go('ArrowRight', 'search/calculatedCurves');
    await page.keyboard.press('Enter');
    await focused(page, '[data-testid="search/calculatedCurves"][aria-selected=true]');
  }));

test('the keyboard alone turns tabs, opens an article and works a filter', () =>
  withNews({}, async ({ page }) => {
    const bar = page.getByRole('navigation').getByRole('tablist');
    await bar.getByRole('tab', { name: 'News', selected: true }).waitFor();
    await page.getByTestId('news-item-container').first().press('Enter');
    await page.getByTestId('article-body').first().waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await page.getByRole('tab', { name: 'Latest' }).press('Space');
    await page.getByRole('tab', { name: 'Latest', selected: true }).waitFor();
    await page.getByTestId('allNews-filter-button-icon').last().press('Enter');
    const row = page.getByRole('button', { name: /^Commodity/ });
    await row.waitFor();
    assert.equal(await row.count(), 1);

    await row.press('Enter');
    await focused(page, '[aria-label="back"]');
    await page.getByRole('checkbox', { name: 'Coal', exact: true, checked: true }).press('Space');
    await page.getByRole('checkbox', { name: 'Coal', exact: true, checked: false }).waitFor();
    await page.getByRole('button', { name: 'back', exact: true }).press('Enter');
    await focused(page, '[aria-label^="Commodity"]');
  }));

test('Tab goes through the cards in their order, and never under what floats over them', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('news-item-container').first().focus();
    for (let row = 0; row < 12;) {
      await page.keyboard.press('Tab');
      const stop = await page.waitForFunction(() => {
        const element = document.activeElement;
        if (!element) return undefined;
        const { x, y, width, height } = element.getBoundingClientRect();
        const isSeen = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
        return isSeen && element.closest('[data-index]')?.getAttribute('data-index');
      });
      const next = Number(await stop.jsonValue());
      assert.ok(next === row || next === row + 1, `Row ${next} came after row ${row}.`);
      row = next;
    }
  }));

test('a price is read out where its row is no link, and the arrow keys bring it to another place', () =>
  withNews({}, async ({ page }) => {
    const answered = page.waitForRequest((request) => request.method() === 'PATCH');
    await page.getByTestId('tab-button-watchlist').click();
    await page.getByRole('link', { name: /^Dubai, USD/ }).waitFor();
    await page.getByTestId('edit-button-icon').filter({ visible: true }).click();
    await page
      .getByRole('button', { name: /^USD[\d.]+$/ })
      .first()
      .waitFor();

    const handle = page.getByRole('button', { name: /^Dubai-reorder/ });
    await handle.press('ArrowDown');
    await page.locator('[aria-live]').getByText('Dubai: 3 of 5').waitFor();
    const { payload } = (await answered).postDataJSON();
    assert.deepEqual(payload, ['PCA123', 'PCA211', 'PCX001', 'PCA248', 'PCA285']);
    await focused(page, '[aria-label^="Dubai-reorder"]');
    await page.keyboard.press('ArrowUp');
    await page.locator('[aria-live]').getByText('Dubai: 2 of 5').waitFor();
    await focused(page, '[aria-label^="Dubai-reorder"]');
  }));

test('on a low window the whole calendar can be reached', () =>
  withNews({}, async ({ page }) => {
    const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
    await page.getByTestId('tab-button-menu').click();
    await shown('Market Activity').click();
    await shown('MOC').click();
    await page.getByTestId('MOC-Filter-button-icon').click();
    await page.setViewportSize({ width: 844, height: 390 });
    await shown('Period').click();
    const { y } = await getRestingBox(page.getByLabel('calendar back'));
    assert.ok(y >= 0, `The month stands ${-y} points above the window.`);
    // Not every day of this month may be over.
    await page.getByLabel('calendar back').click();
    // A click scrolls to what can be reached.
    await page.getByRole('button', { name: / 28, / }).click();
    await shown('OK').click();
  }));

test('a notice is the next stop of the keyboard, and stays for as long as that is there', () =>
  withNews({}, async ({ page }) => {
    const card = page.getByTestId('news-item-container').first();
    const name = `bookmark, ${await card.getByTestId('news-item').innerText()}`;
    await card.getByRole('button', { name, pressed: false }).press('Enter');
    const change = page.getByRole('button', { name: 'Change', exact: true });
    await change.waitFor();
    await page.keyboard.press('Tab');
    // Longer than a notice stays by itself.
    await page.waitForTimeout(4500);
    assert.ok(await change.evaluate((button) => button === document.activeElement));
    await page.keyboard.press('Enter');
    await page.getByRole('dialog', { name: 'Add to Saved Items' }).waitFor();
    await page.keyboard.press('Escape');
    await focused(page, `[aria-label^="${name}"]`);
  }));

test('Tab leaves a notice for where it came from, and does not come back', () =>
  withNews({}, async ({ page }) => {
    const marks = page.getByRole('button', { name: /^bookmark, /, pressed: false });
    const change = page.getByRole('button', { name: 'Change', exact: true });
    await marks.first().click();
    await change.waitFor();
    const tab = page.getByRole('navigation').getByRole('tab', { selected: true });
    await tab.focus();
    await page.keyboard.press('Tab');
    await focused(page, '[aria-label="Change"]');
    // Behind the bar there is only the notice.
    await page.keyboard.press('Tab');
    await page.locator('[aria-label="Change"]:not(:focus)').waitFor();
    await change.waitFor({ state: 'detached' });

    const mark = marks.first();
    // Without the time at its end, which goes on.
    const name = (await mark.getAttribute('aria-label'))?.replace(/, [^,]*$/, '');
    await mark.click();
    await change.waitFor();
    await page.evaluate(() => document.querySelector<HTMLElement>(':focus')?.blur());
    await page.keyboard.press('Tab');
    await focused(page, '[aria-label="Change"]');
    await page.keyboard.press('Shift+Tab');
    await focused(page, `[aria-label^="${name}"]`);
  }));

test('the focus goes on where its button was, and to the name of a new screen', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-watchlist').press('Enter');
    await page.getByTestId('edit-button-icon').filter({ visible: true }).press('Enter');
    await focused(page, '[data-testid=done]');
    await page.keyboard.press('Enter');
    await focused(page, '[data-testid=edit-button-icon]');
    await page.getByRole('link', { name: /^Dubai/ }).press('Enter');
    await focused(page, 'h1');
    assert.equal(await page.title(), 'Dubai – Tavrin');
    await page.keyboard.press('Escape');
    await focused(page, '[role=link]');
    assert.equal(await page.title(), 'Watchlist – Tavrin');
  }));

test('the eye beside a password says whether that is hidden', () =>
  withApp({}, async ({ page }) => {
    const eye = (name: string) => page.getByRole('button', { name, exact: true, pressed: true });
    await eye('hide Password').click();
    await eye('show Password').waitFor();
    await page.locator('[data-testid=password-input]:not([type=password])').waitFor();
  }));

test('after a refused sign-in the password can be typed again', () =>
  withApp({}, async ({ page }) => {
    await page.getByTestId('email-input').fill('full@example.com');
    const password = page.getByTestId('password-input');
    await password.fill('wrong');
    await password.press('Enter');
    await page.getByText('Login attempt failed').waitFor();
    await focused(page, '[data-testid=password-input]');
    await password.fill('wrong again');
    await page.getByTestId('button-login').press('Enter');
    await focused(page, '[data-testid=password-input]');
  }));

test('no letter typed into a field is lost, and its “Cancel” can be reached', () =>
  withNews({}, async ({ page }) => {
    await page.getByRole('tab', { name: 'Latest' }).press('Enter');
    await page.getByTestId('allNews-filter-button-icon').last().press('Enter');
    const field = page.getByTestId('keyword-input');
    const value = () => field.inputValue();
    await field.waitFor();
    // The whole word is there before the page has a moment for anything else.
    const type = (text: string) =>
      field.evaluate((input, word) => {
        input.focus();
        for (const letter of word) document.execCommand('insertText', false, letter);
      }, text);
    await type('crude');
    assert.equal(await value(), 'crude');
    await field.blur();
    await type('gas');
    assert.equal(await value(), 'gas');

    await field.focus();
    for (const label of ['clear', 'Cancel']) {
      await page.keyboard.press('Tab');
      await focused(page, `[aria-label="${label}"]`);
    }
    await page.keyboard.press('Enter');
    await page.getByTestId('input-cancel').waitFor({ state: 'detached' });
    assert.equal(await value(), '');
  }));

test('a keyboard passes a long list at once, and the page has its landmarks', () =>
  withNews({}, async ({ page }) => {
    await page.getByRole('main').getByRole('navigation').waitFor();
    await page.getByTestId('news-item-container').first().focus();
    await page.keyboard.press('Shift+Tab');
    await page.getByRole('button', { name: 'Skip the list' }).and(page.locator(':focus')).waitFor();
    await page.keyboard.press('Enter');
    await focused(page, '[data-testid^=topNews-filter-button]');
  }));

test('Tab leads from a search field to the results that were hidden while it was used', () =>
  withNews({ size: 'tablet' }, async ({ page, control }) => {
    // The key would go into suggested prices first.
    await control('PUT', 'answers', [{ path: 'symbol/autocomplete', body: [] }]);
    await page.getByTestId('tab-button-search').click();
    for (const [tab, next] of [
      ['prices', 'display-options-button-icon'],
      ['news', 'grid-icon'],
    ]) {
      await turnTo(page, `search/${tab}`);
      await inFront(page, 'search-input').fill('crude');
      if (tab === 'prices') await page.getByText('No Results').waitFor();
      for (const label of ['clear', 'Cancel']) {
        await page.keyboard.press('Tab');
        await focused(page, `[aria-label="${label}"]`);
      }
      await page.keyboard.press('Tab');
      await focused(page, `[data-testid="${next}"]`);
    }
  }));

test('the return key leads from a search field to the results', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-search').click();
    await page.getByTestId('search-input').fill('crude');
    await page.keyboard.press('Enter');
    await focused(page, '[role=group][aria-label=crude]');
    await page.getByRole('button', { name: 'actions, Dated Brent' }).waitFor();
    await page.keyboard.press('Tab');
    await focused(page, '[role=group][aria-label=crude] *');
  }));

test('Tab leaves the last field of a sheet', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await page.getByTestId('tab-button-menu').click();
    await page.getByRole('button', { name: 'Reports', exact: true }).click();
    await page.getByRole('button', { name: 'filter' }).press('Enter');
    await page.getByTestId('keyword-input').focus();
    for (let stop = 0; stop < 3; stop++) await page.keyboard.press('Tab');
    await focused(page, '[data-testid="close-button-icon"]');
  }));

test('a row that the arrow keys move stays in sight on a low window', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await page.setViewportSize({ width: 787, height: 547 });
    await page.getByTestId('tab-button-watchlist').click();
    await page.getByTestId('edit-button-icon').filter({ visible: true }).click();
    const handle = page.getByRole('button', { name: /^Murban-reorder/ });
    await handle.focus();
    for (let place = 4; place > 0; place--) {
      await page.keyboard.press('ArrowUp');
      await page.locator('[aria-live]').getByText(`Murban: ${place} of 5`).waitFor();
    }
    await page.waitForFunction(() => {
      const { x = 0, y = 0 } = document.activeElement?.getBoundingClientRect() ?? {};
      return document.activeElement?.contains(document.elementFromPoint(x + 20, y + 20));
    });
  }));
