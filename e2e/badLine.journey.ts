import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openArticle, withNews } from './harness';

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
