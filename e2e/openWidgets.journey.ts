import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, showPage, withNews, withSecondDevice } from './harness';
import { readFrom } from './readFrom';
import { collapse as collapseAs, followLink } from './steps';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

type Change = {
  make: (page: Page) => Promise<unknown>;
  /** Waits until the open widget shows it. */
  see: (page: Page) => Promise<unknown>;
  /** What the service has then. */
  stored: string;
};

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().press('Enter');
const choose = (page: Page, name: string | RegExp) =>
  page.getByRole('dialog').getByRole('button', { name }).last().press('Enter');
const scene = (page: Page) => page.getByTestId('widget-scene');
const pageOf = (page: Page) => scene(page).locator('iframe').first().contentFrame();

async function leaveSheet(page: Page) {
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

const addStudy = (name: string): Change => ({
  async make(page) {
    await pageOf(page).getByRole('button', { name: 'Studies' }).click();
    await pageOf(page).getByRole('button', { name, exact: true }).click();
  },
  see: (page) => pageOf(page).locator('.legend-rows .name', { hasText: name }).waitFor(),
  stored: `"${name.toLowerCase()}"`,
});

const chooseBaseMap: Change = {
  async make(page) {
    await press(page, 'actions');
    await choose(page, /^Base Map/);
    await choose(page, /^World Imagery/);
    await leaveSheet(page);
  },
  see: (page) => pageOf(page).getByText(/Maxar/).waitFor(),
  stored: '"worldImagery"',
};

async function openLayer(page: Page, name: string) {
  await scene(page).getByTestId('Layers-button').click();
  await page.getByPlaceholder('Search Layers').fill(name);
  return page.getByRole('checkbox', { name, exact: true });
}

const tickLayer = (name: string, key: string): Change => ({
  async make(page) {
    await (await openLayer(page, name)).click();
    await page.getByTestId('Apply-btn').click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  },
  async see(page) {
    await eventually(async () => {
      const layer = await openLayer(page, name);
      await layer.waitFor();
      const isTicked = await layer.isChecked();
      await leaveSheet(page);
      assert.ok(isTicked, name);
    });
  },
  stored: `{"Value":"${key}","checked":true}`,
});

const toggleColumn = (name: string, place: number, isShown: boolean): Change => ({
  async make(page) {
    const column = pageOf(page).getByRole('checkbox', { name, exact: true });
    if (!(await column.isVisible()))
      await pageOf(page).getByRole('button', { name: 'Columns' }).click();
    await column.click();
  },
  see: (page) =>
    pageOf(page)
      .getByRole('columnheader', { name })
      .waitFor({ state: isShown ? 'visible' : 'detached' }),
  stored: `"visible":${isShown},"order":${place}`,
});

const kinds: { [name: string]: { isReady: Change['see']; changes: [Change, Change, Change] } } = {
  'Advanced Charting': {
    isReady: (page) => pageOf(page).locator('.legend-rows .name').first().waitFor(),
    changes: [addStudy('MACD'), addStudy('Momentum'), addStudy('Stochastic')],
  },
  Watchlists: {
    isReady: (page) => pageOf(page).getByRole('columnheader', { name: 'Symbol' }).waitFor(),
    changes: [
      toggleColumn('UOM/CCY', 5, false),
      toggleColumn('Volume', 6, true),
      toggleColumn('Bates', 10, true),
    ],
  },
  'Geospatial Asset Map': {
    async isReady(page) {
      await scene(page).getByTestId('Layers-button').waitFor();
      await pageOf(page)
        .getByText(/OpenStreetMap|Maxar/)
        .first()
        .waitFor();
    },
    changes: [
      chooseBaseMap,
      tickLayer('Refineries', 'OilAssets_1'),
      tickLayer('Coal-fired', 'PowerPlants_2'),
    ],
  },
};

async function openWorkspace(page: Page) {
  await followLink(page, 'workspace');
  await page.getByTestId('workspace-name-Crude desk').waitFor();
}

async function save(page: Page) {
  await press(page, 'save workspace menu');
  await page.getByTestId('save-button').first().press('Enter');
  await page.getByText('Workspace updated', { exact: true }).last().waitFor();
}

for (const [kind, { isReady, changes }] of Object.entries(kinds)) {
  test(`${kind}: an open widget takes over what another device saves, and keeps its own changes`, () =>
    withNews({ size: 'tablet' }, async (app) => {
      const { page, address, getRequests } = app;
      const [first, second, third] = changes;
      const open = async (device: Page) => {
        await device.getByTestId(`expand-${kind}1`).press('Enter');
        await isReady(device);
      };
      const collapse = (device: Page) => collapseAs(device, '');
      const comeBack = async () => {
        await showPage(page, 'hidden');
        await showPage(page, 'visible');
      };
      const countWrites = async () =>
        (await getRequests<{ path: string; method: string }>(/\/configurations\//)).filter(
          ({ method }) => method !== 'GET',
        ).length;

      await openWorkspace(page);
      await press(page, 'add widget menu');
      await press(page, new RegExp(`^${kind}(,|$)`));
      await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
      await save(page);
      await open(page);

      await withSecondDevice(app, { size: 'tablet' }, async (other) => {
        await openWorkspace(other);
        await open(other);
        const saveChange = async (change: Change) => {
          await change.make(other);
          await change.see(other);
          await save(other);
        };
        await saveChange(first);
        await untilQuiet(app);
        const writes = await countWrites();
        await comeBack();
        await first.see(page);
        await collapse(page);
        await untilQuiet(app);
        assert.equal(await countWrites(), writes, 'Looking at a widget has written something');

        await open(page);
        await second.make(page);
        await saveChange(third);
        await comeBack();
        for (const change of changes) await change.see(page);
        await save(page);
      });
      const saved = await readFrom(address, '/menus/user-preferences/v1/configurations/dashboard');
      for (const { stored } of changes) assert.ok(saved.includes(stored), stored);
    }));
}
