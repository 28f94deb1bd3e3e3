import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, signIn, withNews } from './harness';
import { choose, drawTriangle, getMiddle, mapOf, openMap, press, see, tap } from './mapSteps';
import { followLink } from './steps';
import { eventually, getRestingBox, untilQuiet } from './waits';

after(closeBrowser);

const picture = (page: Page, pattern: RegExp) =>
  page.waitForResponse((answer) => answer.ok() && pattern.test(decodeURIComponent(answer.url())));

async function showLayer(page: Page, name: string, id: number) {
  await press(page, 'Layers-button');
  await page.getByPlaceholder('Search Layers').fill(name);
  await choose(page, name);
  await Promise.all([picture(page, new RegExp(`export.*show:${id}&`)), press(page, 'Apply-btn')]);
}

const withMap = (
  steps: (app: App) => Promise<void>,
  options: Parameters<typeof withNews>[0] = {},
) =>
  withNews(options, async (app) => {
    await openMap(app.page);
    await steps(app);
  });

test('a refinery is found by its name, and again by a tap and inside a polygon', () =>
  withMap(async ({ page }) => {
    await showLayer(page, 'Refineries', 1);
    await press(page, 'search-button');
    await page.getByPlaceholder('Search Map').fill("o'neil");
    await page.keyboard.press('Enter');
    await see(page, '1 result in 1 layer');
    await choose(page, 'Oil Assets');
    await choose(page, 'Refineries');
    await see(page, '1 of 1');
    for (let level = 0; level < 3; level += 1) await press(page, 'close-button');
    await mapOf(page).getByText("O'Neil Point").waitFor();

    await tap(page, ...(await getMiddle(page)));
    await see(page, '1 Result');
    await press(page, 'close-button');

    await drawTriangle(page);
    await see(page, 'Polygon Tool');
    await press(page, 'results-button');
    await press(page, 'Map View-button');
    await see(page, '1 result');

    await showLayer(page, 'Import Terminals', 3);
    await page.getByText('1 result', { exact: true }).waitFor({ state: 'hidden' });
  }));

test('whoever leaves the field of a search for it finds it, or reads where it was searched for', () =>
  withMap(async ({ page }) => {
    await showLayer(page, 'Refineries', 1);
    await press(page, 'search-button');
    const field = page.getByPlaceholder('Search Map');
    await field.fill("o'neil ");
    await field.blur();
    await see(page, '1 result in 1 layer');
    await field.fill('nowhere');
    await field.blur();
    await see(page, 'Only the visible part of the map was searched');
  }));

test('the map has its layers, its place and its search again after a look at a workspace', () =>
  withMap(async (app) => {
    const { page } = app;
    const exported = /Oil_Assets.*export.*show:1&/;
    await showLayer(page, 'Refineries', 1);
    await press(page, 'search-button');
    await page.getByPlaceholder('Search Map').fill('refinery');
    await page.keyboard.press('Enter');
    await choose(page, 'Oil Assets');
    await Promise.all([picture(page, exported), choose(page, 'Refineries')]);
    for (let level = 0; level < 3; level += 1) await press(page, 'close-button');
    await untilQuiet(app);
    const readArea = async () => {
      const layer = mapOf(page).locator('img[src*="Oil_Assets"]').last();
      const address = new URL((await layer.getAttribute('src')) ?? '');
      return address.searchParams
        .get('bbox')
        ?.split(',')
        .map((edge) => Math.round(Number(edge)));
    };
    const area = await readArea();

    await press(page, 'back-button');
    await see(page, 'Saved Items');
    await followLink(page, 'workspace');
    await page.getByTestId('workspace-card').first().waitFor();
    await page.getByRole('button', { name: 'more menu', exact: true }).click();
    await press(page, 'Exit-menu');
    await see(page, 'Saved Items');
    await Promise.all([picture(page, exported), choose(page, 'Map Viewer')]);
    await untilQuiet(app);
    assert.deepEqual(await readArea(), area);
    await press(page, 'search-button');
    assert.equal(await page.getByPlaceholder('Search Map').inputValue(), 'refinery');
  }));

test('a pan moves tiles and layers together, and each service draws again once the map rests', () =>
  withMap(async (app) => {
    const { page } = app;
    await showLayer(page, 'Refineries', 1);
    await showLayer(page, 'Import Terminals', 3);
    const [tile, refineries, terminals] = ['/osm/', 'Oil_Assets', 'LNG_Terminals'].map((address) =>
      mapOf(page).locator(`img[src*="${address}"]`).first(),
    );
    const getPlaces = async () => {
      const boxes = [tile, refineries, terminals].map((image) => image?.boundingBox());
      return (await Promise.all(boxes)).map((box) => [box?.x ?? NaN, box?.y ?? NaN]);
    };
    await terminals?.waitFor();
    await untilQuiet(app);
    const drawn: string[] = [];
    page.on('request', (request) => {
      const service = /(\w+)\/MapServer\/export/.exec(request.url())?.[1];
      if (service) drawn.push(service);
    });

    const before = await getPlaces();
    await page.mouse.move(200, 400);
    await page.mouse.down();
    await page.mouse.move(80, 250, { steps: 12 });
    await eventually(async () => {
      const moves = (await getPlaces()).map(([x = 0, y = 0], index) => {
        const [oldX = 0, oldY = 0] = before[index] ?? [];
        return [Math.round(x - oldX), Math.round(y - oldY)];
      });
      assert.ok(Number(moves[0]?.[0]) < -80 && Number(moves[0]?.[1]) < -100, String(moves[0]));
      assert.deepEqual(moves, [moves[0], moves[0], moves[0]]);
    });
    assert.deepEqual(drawn, []);

    await Promise.all([
      picture(page, /Oil_Assets.*export/),
      picture(page, /LNG_Terminals.*export/),
      page.mouse.up(),
    ]);
    assert.deepEqual(drawn.sort(), ['LNG_Terminals', 'Oil_Assets']);
  }));

test('a faded layer is saved with its view, which comes back after a restart and is removed', () =>
  withMap(async ({ page }) => {
    await showLayer(page, 'Import Terminals', 3);
    await press(page, 'Legend-button');
    await choose(page, 'Import Terminals');
    const { x, y } = await getRestingBox(page.getByRole('slider'));
    await page.getByRole('slider').hover();
    await page.mouse.down();
    await page.mouse.move(x + 22 - 200, y + 22, { steps: 4 });
    await page.mouse.up();
    await press(page, 'close-button');
    await press(page, 'ac-context-menu-button');
    await choose(page, 'Base Map');
    await Promise.all([picture(page, /World_Imagery.*tile\/[3-9]/), choose(page, 'World Imagery')]);
    await page.getByRole('dialog').getByLabel('Back', { exact: true }).click();
    await Promise.all([
      page.waitForResponse((answer) =>
        Boolean(answer.request().postData()?.includes('"LNGTerminals_3-50"')),
      ),
      choose(page, 'Add to Saved Items'),
    ]);

    await page.reload();
    await signIn(page);
    await press(page, 'tab-button-menu');
    await choose(page, 'Saved Items');
    await press(page, 'bookmark/mapView');
    await Promise.all([
      picture(page, /LNG_Terminals.*export.*show:3&/),
      page
        .getByText(/^Maps \d+$/)
        .last()
        .click(),
    ]);
    await mapOf(page).getByText(/Maxar/).waitFor();
    await press(page, 'Legend-button');
    await choose(page, 'Import Terminals');
    assert.equal(await page.getByRole('slider').getAttribute('aria-valuenow'), '50');
    await page.getByRole('slider').press('ArrowRight');
    await page.getByRole('slider').and(page.locator('[aria-valuenow="60"]')).press('ArrowLeft');
    await press(page, 'close-button');
    await press(page, 'ac-context-menu-button');
    await choose(page, 'Remove from Saved Items');
    await see(page, /removed/i);
    await press(page, 'ac-context-menu-button');
    await see(page, 'Add to Saved Items');
  }));

test('tiles and layers that keep failing are there soon after the connection, though the map rests', () =>
  withNews({}, async ({ page }) => {
    const failures = new Map<string, number>();
    await page.route(/\/osm\/|\/export\?/, async (route) => {
      const address = route.request().url();
      const count = failures.get(address) ?? 0;
      if (count === 4) return route.fallback();
      failures.set(address, count + 1);
      return route.fulfill({ status: 503 });
    });
    await openMap(page);
    await press(page, 'Layers-button');
    await page.getByPlaceholder('Search Layers').fill('Refineries');
    await choose(page, 'Refineries');
    await press(page, 'Apply-btn');
    // Otherwise the map would look as if there were no refineries.
    await see(page, 'There was an issue loading this data.');
    const body = mapOf(page).locator('body');
    await eventually(async () => {
      await body.evaluate(() => window.dispatchEvent(new Event('online')));
      for (const address of ['/osm/', '/export?'])
        await body.locator(`img[src*="${address}"]`).first().waitFor({ timeout: 300 });
    });
  }));

test('a distance can be measured by who has pressed the button before the map was there', () =>
  withNews({}, async ({ page }) => {
    await page.route(/map[^/]*\.html/, async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 1500));
      await route.continue();
    });
    await openMap(page);
    await press(page, 'Measure-button');
    await getRestingBox(mapOf(page).locator('.ol-viewport'));
    for (const x of [100, 200, 200]) await tap(page, x, 250);
    await see(page, 'Distance');
  }));

test('a layer list that failed is asked for again, and a distance is measured in any unit', () =>
  withNews({}, async ({ page }) => {
    await page.route(
      /geospatial\/layers/,
      (route) => route.fulfill({ json: 'none', headers: { 'access-control-allow-origin': '*' } }),
      { times: 1 },
    );
    await openMap(page);
    await press(page, 'map-error-retry');
    await mapOf(page).getByText('OpenStreetMap').waitFor();
    await press(page, 'Measure-button');
    await tap(page, 100, 200);
    await tap(page, 200, 300);
    await press(page, 'confirm-button');
    await see(page, /^[\d,.]+ km$/);
    await press(page, 'distance-button');
    await choose(page, 'Feet (US)');
    await see(page, /^[\d,.]+ ft \(US\)$/);

    await page.getByLabel('Close', { exact: true }).last().click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await tap(page, 150, 300);
    await tap(page, 180, 400);
    await press(page, 'confirm-button');
    await see(page, /^[\d,.]+ ft \(US\)$/);
  }));

test('a refused token is replaced, and the details keep their asset when the phone is turned', () =>
  withMap(async ({ page }) => {
    await showLayer(page, 'Refineries', 1);
    await press(page, 'search-button');
    await page.getByPlaceholder('Search Map').fill('refinery');
    await page.keyboard.press('Enter');
    await see(page, /^\d+ results in 1 layer$/);
    await choose(page, 'Oil Assets');

    await page.clock.setSystemTime(Date.now() + 120_000);
    await page.route(/export/, (route) => route.fulfill({ status: 498 }), { times: 1 });
    const renewal = page.waitForResponse(
      (answer) => answer.url().includes('emstoken') && answer.request().method() === 'GET',
    );
    const tokens: string[] = [];
    page.on('request', (request) => tokens.push(/TOKEN=([^&]+)/.exec(request.url())?.[1] ?? ''));
    await choose(page, 'Refineries');
    const { token } = await (await renewal).json();
    if (!tokens.includes(token)) await picture(page, new RegExp(`export.*${token}`));

    await press(page, 'next-button');
    await press(page, 'next-button');
    await see(page, /^3 of \d+$/);
    await page.setViewportSize({ width: 844, height: 390 });
    await page.waitForFunction(() => {
      const box = document
        .querySelector('[role=dialog] [inert] + :not([inert])')
        ?.getBoundingClientRect();
      return !!box && box.width > 700 && Math.abs(box.left + box.right - innerWidth) < 4;
    });
    await see(page, /^3 of \d+$/);
  }));

test('on a tablet an asset stays visible beside its details, until its layer is taken away', () =>
  withMap(
    async ({ page }) => {
      await showLayer(page, 'Refineries', 1);
      await press(page, 'search-button');
      await page.getByPlaceholder('Search Map').fill('refinery');
      await page.keyboard.press('Enter');
      await choose(page, 'Oil Assets');
      await choose(page, 'Refineries');
      await see(page, 'Last Inspection');
      const popup = await getRestingBox(mapOf(page).locator('.popup'));
      const sheet = await getRestingBox(page.getByTestId('sheet-panel'));
      assert.ok(popup.x > 0 && popup.x + popup.width < sheet.x);

      for (let level = 0; level < 3; level += 1) await press(page, 'close-button');
      await mapOf(page).locator('.popup').waitFor();
      await press(page, 'Layers-button');
      await page.getByPlaceholder('Search Layers').fill('Refineries');
      await choose(page, 'Refineries');
      await press(page, 'Apply-btn');
      await mapOf(page).locator('.popup').waitFor({ state: 'hidden' });
    },
    { size: 'tablet' },
  ));

test('while the list of layers hangs, a loader says so, and the way back stays open', () =>
  withNews({}, async ({ page, control }) => {
    await control('PUT', 'answers', [{ path: 'geospatial/layers', delay: 60_000 }]);
    await openMap(page);
    await page.getByRole('progressbar').filter({ visible: true }).waitFor();
    await press(page, 'back-button-icon');
    await page.getByTestId('map-page').waitFor({ state: 'detached' });
  }));
