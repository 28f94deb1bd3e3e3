import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { cards, readOn } from './feed';
import { closeBrowser, openArticle, showPage, signIn, withApp, withNews } from './harness';
import { eventually, getRestingBox } from './waits';

after(closeBrowser);

const articlePath = '/search/article/';

test('the offline dialog leaves the article open, which loads once there is a connection', () =>
  withNews({}, async ({ page, control }) => {
    const text = page.frameLocator('[role=dialog] iframe').locator('p').first();
    const refresh = page.getByTestId('offline-dialog-refresh');
    await control('PUT', 'answers', [{ path: articlePath, drop: true }]);
    await openArticle(page, 1);
    await refresh.waitFor();
    assert.equal(await refresh.count(), 1);

    await control('DELETE', 'answers');
    await refresh.click();
    await text.waitFor();

    await page.context().setOffline(true);
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await openArticle(page, 2);
    await page.getByTestId('offline-dialog-continue').click();
    await page.getByTestId('offline-dialog-continue').waitFor({ state: 'detached' });
    await page.getByTestId('sheet-header-News & Insights').first().waitFor();
  }));

test('a session outlives its tokens, though a new one cannot be had at first', () =>
  withApp({}, async ({ page, control, getRequests }) => {
    const countRenewals = async () =>
      (await getRequests<{ path: string; status: number }>(/gettoken/)).filter(
        ({ status }) => status === 200,
      ).length;
    // A token that is about to run out is renewed before it serves.
    await control('PUT', 'token', { lifetime: 5 });
    await signIn(page);
    await cards(page).first().waitFor();
    const card = await readOn(page);
    const headline = (await card.getByTestId('news-item').innerText()).split('\n')[0] ?? '';
    await card.getByTestId('news-item').click();
    const open = page.getByRole('dialog').getByText(headline, { exact: true }).first();
    const place = await getRestingBox(open);

    await control('PUT', 'answers', [{ path: '/gettoken', status: 503, times: 1 }]);
    for (let renewals = 0; renewals < 2; renewals += 1) {
      const before = await countRenewals();
      await showPage(page, 'hidden');
      await showPage(page, 'visible');
      await eventually(async () => assert.ok((await countRenewals()) > before));
    }
    assert.deepEqual(await getRestingBox(open), place);
    assert.equal(await page.getByTestId('offline-dialog-refresh').count(), 0);
    assert.equal(await page.getByTestId('email-input').count(), 0);
  }));
