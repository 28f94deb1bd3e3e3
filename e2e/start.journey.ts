import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, signIn, withApp } from './harness';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

type Report = { type: string; name: string; userId?: string };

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

    await eventually(async () => {
      const reports: Report[] = await app.control('GET', 'events');
      const names = reports.map(({ type, name }) => `${type} ${name}`);
      const news = names.indexOf('screen /news-and-insights/top-news');
      assert.ok(names.includes('screen /login') && names.indexOf('screen /login') < news);
      assert.ok(reports.find(({ name }) => name === 'login')?.userId);
    });

    await page.reload();
    await page.getByTestId('email-input').waitFor();
    await untilQuiet(app);
    assert.equal(await page.getByTestId('not-now-button').count(), 0);
  }));
