/*
 * Spoils the answers for chosen layers and then lets them through again, to see that the map tells
 * a failure apart from an empty result. Each test sets its routes before the step that sends the
 * requests and lifts them before the retry, so the order of route, step and unroute decides what
 * each wait proves.
 */
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, withNews } from './harness';
import { choose, drawTriangle, openMap, press, see } from './mapSteps';

after(closeBrowser);

async function showLayers(page: Page, ...names: string[]) {
  await openMap(page);
  await press(page, 'Layers-button');
  for (const name of names) {
    await page.getByPlaceholder('Search Layers').fill(name);
    await choose(page, name);
  }
  await press(page, 'Apply-btn');
}

const refineries = /Oil_Assets.*query$/;
const terminals = /LNG_Terminals.*query$/;

test('a search that fails is no search without results, nor is a part of them the whole', () =>
  withNews({}, async ({ page }) => {
    await showLayers(page, 'Refineries', 'Import Terminals');
    // Map services send errors with status 200.
    const refuse = (pattern: RegExp) =>
      page.route(pattern, (route) => route.fulfill({ json: { error: { code: 500 } } }));
    await refuse(refineries);
    await refuse(terminals);

    await press(page, 'search-button');
    await page.getByPlaceholder('Search Map').fill('port');
    await page.keyboard.press('Enter');
    await see(page, 'Communication Error');
    // With only the terminals answering, the retry succeeds in part: results must appear together
    // with the notice that some layers are still left out.
    await page.unroute(terminals);
    await press(page, 'map-search-retry');
    await see(page, 'Some layers could not be searched');
    await see(page, 'Gas');
    await page.unroute(refineries);
    await choose(page, 'Retry');
    await see(page, 'Oil Assets');
    // The line with the retry has to go once each layer has answered, otherwise old failures would
    // outlive their cause.
    await page.getByTestId('retry-line').waitFor({ state: 'detached' });
    await press(page, 'close-button');

    await refuse(refineries);
    await refuse(terminals);
    await drawTriangle(page);
    await see(page, 'Retry');
    // Both routes are lifted before the results open, so the orders to search again find both
    // services working.
    await page.unroute(refineries);
    await page.unroute(terminals);
    await press(page, 'results-button');
    await see(page, 'Oil Assets');
  }));

test('legends that could not be loaded are not taken for missing ones, and come with another try', () =>
  withNews({}, async ({ page }) => {
    const legend = /Oil_Assets.*legend/;
    await page.route(legend, (route) => route.abort());
    await showLayers(page, 'Refineries');
    await press(page, 'Legend-button');
    await see(page, 'Communication Error');
    await page.unroute(legend);
    await press(page, 'legends-retry');
    await see(page, 'Refineries');
    await page.getByRole('dialog').getByText('Oil Assets').waitFor();
  }));
