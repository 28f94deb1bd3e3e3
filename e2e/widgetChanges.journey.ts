import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, withNews, withSecondDevice } from './harness';
import { readFrom } from './readFrom';
import { collapse, followLink } from './steps';
import { untilQuiet } from './waits';

after(closeBrowser);

type Choice = (page: Page) => Promise<unknown>;

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().press('Enter');
const scene = (page: Page) => page.getByTestId('widget-scene');
const inSheet = (page: Page, text: string | RegExp) =>
  page.getByRole('dialog').getByText(text, { exact: true }).filter({ visible: true }).last();

async function openWorkspace(page: Page) {
  await followLink(page, 'workspace');
  await page.getByTestId('workspace-name-Crude desk').waitFor();
}

async function openPage(page: Page, name: string) {
  await press(page, 'open workspace menu');
  await inSheet(page, name).click();
  await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
}

async function openFilter(page: Page, widget: string, button: string) {
  await page.getByTestId(`expand-${widget}`).click();
  await scene(page).getByTestId(button).click();
  await inSheet(page, 'Reset All').waitFor();
}

const filterBy = (widget: string, button: string, choose: Choice) => async (page: Page) => {
  await openFilter(page, widget, button);
  await choose(page);
  await press(page, 'Apply');
};

/** Opens a row of the filter, and ticks a value there. */
const tick =
  (row: string, value: string | RegExp = /./) =>
  async (page: Page) => {
    await inSheet(page, row).click();
    await page.getByRole('checkbox', { name: value }).first().click();
    await press(page, 'Done');
    await inSheet(page, 'Reset All').waitFor();
  };

const type = (keyword: string) => (page: Page) =>
  page.getByPlaceholder('Keyword Filter').fill(keyword);

const toggleColumn = (name: string) => async (page: Page) => {
  await page.getByTestId('expand-Benchmark').click();
  await press(page, 'select columns');
  await inSheet(page, name).click();
  await press(page, 'Apply');
};

const headlines = ['Headlines', 'writtenContent-filter-button'] as const;
const reports = ['Latest reports', 'reports-filter-button'] as const;

type Case = [what: string, openPage: string | undefined, choices: [text: string, Choice][]];
const cases: Case[] = [
  [
    'the filters of a list of articles',
    undefined,
    [
      ['"value":"lng"', filterBy(...headlines, type('lng'))],
      ['"label":"Subject"', filterBy(...headlines, tick('Subject'))],
    ],
  ],
  [
    'the filters of a list of reports',
    'Fundamentals',
    [
      ['"label":"File Type"', filterBy(...reports, tick('File Type', 'XLSX'))],
      ['"label":"Frequency"', filterBy(...reports, tick('Frequency', 'Daily'))],
    ],
  ],
  [
    'the columns of a price',
    undefined,
    [
      ['"Delivery Region"', toggleColumn('Delivery Region')],
      ['"High","Frequency"', toggleColumn('Low')],
    ],
  ],
];

async function save(page: Page) {
  await press(page, 'save workspace menu');
  await page.getByTestId('save-button').first().press('Enter');
  await page.getByText('Workspace updated', { exact: true }).last().waitFor();
}

for (const [what, pageName, [theirs, mine]] of cases) {
  test(`${what}: two devices change one each, and both changes are there`, () =>
    withNews({ size: 'tablet' }, async (app) => {
      const change = async (page: Page, [, choose]: [string, Choice]) => {
        await choose(page);
        await save(page);
      };
      const open = async (page: Page) => {
        await openWorkspace(page);
        if (pageName) await openPage(page, pageName);
      };
      await open(app.page);
      await withSecondDevice(app, { size: 'tablet' }, async (other) => {
        await open(other);
        await change(other, theirs);
      });
      await change(app.page, mine);
      const path = '/menus/user-preferences/v1/configurations/dashboard';
      const saved = await readFrom(app.address, path);
      for (const [text] of [theirs, mine]) assert.ok(saved.includes(text), text);
    }));
}

test('who only looks at a workspace, its pages and its filters sends nothing', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, getRequests } = app;
    await openWorkspace(page);
    await openFilter(page, ...headlines);
    await page.keyboard.press('Escape');
    await collapse(page, '');
    await openPage(page, 'Fundamentals');
    await openFilter(page, ...reports);
    await page.keyboard.press('Escape');
    await collapse(page, '');
    await openPage(page, 'Market on close');
    await untilQuiet(app);
    const sent = await getRequests<{ path: string; method: string }>(/user-preferences/);
    assert.deepEqual(
      sent.filter(({ method }) => method !== 'GET'),
      [],
    );
  }));
