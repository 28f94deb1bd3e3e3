import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, signIn, withApp } from './harness';

after(closeBrowser);

const secondScript = /signedInApp-\w+\.js$/;

test('the page names one script: what further ones share would be fetched before the form', () =>
  withApp({}, async ({ page }) => {
    const html = await page.evaluate(async () => (await fetch('/')).text());
    assert.equal(html.match(/<script[^>]* src=/g)?.length, 1);
  }));

test('without the rest of the app a sign-in says so, and succeeds once that can be had', () =>
  withApp({}, async ({ page }) => {
    await page.route(secondScript, (route) => route.abort());
    await page.reload();
    await signIn(page);
    await page.getByText('No network connection').waitFor();

    await page.unroute(secondScript);
    await page.getByText('OK', { exact: true }).click();
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
  }));

test('a user who continues offline without it can try again, and finds the stored news', () =>
  withApp({}, async ({ page }) => {
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();

    await page.route(secondScript, (route) => route.abort());
    await page.reload();
    await signIn(page);
    await page.getByText('Continue Offline').click();
    await page.getByTestId('retry-load-button').click();
    await page.getByText('No network connection').waitFor();

    await page.unroute(secondScript);
    await page.getByTestId('news-item').first().waitFor();
  }));
