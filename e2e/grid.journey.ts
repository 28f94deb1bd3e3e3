import assert from 'node:assert/strict';
import { after, afterEach, before, test } from 'node:test';
import axe from 'axe-core';
import type { Frame, Page } from 'playwright-core';

import { getBox, type GridSetup, openGrid, swipe } from './grid/openGrid';
import {
  getGroupedGrid,
  getHistoryGrid,
  getSeriesGrid,
  getSymbolGrid,
  getSymbols,
  getWideGrid,
} from './grid/setups';
import { openParts } from './platform/openParts';
import { readAtRest } from './waits';

let app: Awaited<ReturnType<typeof openParts>>;
before(async () => {
  app = await openParts();
});
after(() => app.close());

const pages: Page[] = [];
afterEach(() => Promise.all(pages.splice(0).map((page) => page.context().close())));

async function open(setup: GridSetup, width = 390) {
  const page = await app.open();
  pages.push(page);
  await page.setViewportSize({ width, height: 820 });
  return { page, ...(await openGrid(page, setup)) };
}

async function dragMouse(page: Page, from: { x: number; y: number }, x: number, y = from.y) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(x, y, { steps: 6 });
  await page.mouse.up();
}

test('a finger opens rows and menus, finds hidden columns, moves and widens one, and asks for more rows', async () => {
  const grid = await open(getSymbolGrid(20));
  const { page, frame, hear } = grid;
  await page.touchscreen.tap(60, 40 + 44 + 22);
  assert.equal((await hear('onRowClicked')).event.Symbol, 'PC00001');
  await grid.getRow(2).getByRole('button').tap();
  await frame.getByRole('menuitem', { name: 'Remove Alert' }).tap();
  assert.equal((await hear('onContextItemPress')).payload.type, 'alert');
  assert.deepEqual(await grid.getMessages('onGridStateChange'), []);
  assert.deepEqual(await grid.getMessages('onReachedEnd'), []);

  await grid.getMenu('Price').tap();
  await frame.getByRole('menuitem', { name: 'Choose Columns' }).tap();
  await frame.getByRole('checkbox', { name: 'High' }).tap();
  const { payload } = await hear('onGridStateChange');
  assert.equal(payload.find(({ colId }) => colId === 'High')?.hide, false);
  await page.touchscreen.tap(200, 800);

  const { middle } = await getBox(grid.getTitle('Price'));
  const hold = () => frame.locator('.ghost').waitFor();
  await swipe(page, middle, { x: 60, y: middle.y }, hold);
  const [first] = (await hear('onGridStateChange', 2)).payload;
  assert.deepEqual([first?.colId, first?.pinned, first?.sort], ['Price', 'left', null]);

  const price = await getBox(grid.getTitle('Price'));
  const edge = { x: price.width - 6, y: middle.y };
  await swipe(page, edge, { ...edge, x: edge.x + 12 });
  assert.equal((await hear('onGridStateChange', 3)).payload[0]?.width, price.width + 12);

  await swipe(page, { x: 200, y: 700 }, { x: 200, y: 200 });
  assert.ok((await hear('onReachedEnd')).top > 0);
  await swipe(page, { x: 200, y: 700 }, { x: 200, y: 200 });
  await grid.call('updateItems', [{ Symbol: 'PC00019', Price: '1.234' }]);
  await frame.getByText('1.234').waitFor();
  assert.equal((await grid.getMessages('onReachedEnd')).length, 1);
});

test('a first page of rows that does not fill the screen can be pushed for the next', async () => {
  const { page, hear } = await open(getSymbolGrid(5));
  await swipe(page, { x: 200, y: 500 }, { x: 200, y: 300 });
  assert.ok((await hear('onReachedEnd')).top > 0);
});

test('a mouse sorts, widens, moves, unpins and groups, and the grid opens so again', async () => {
  const grid = await open(getSymbolGrid(60), 1180);
  const { page, frame, hear } = grid;
  await grid.getTitle('Price').getByText('Price').click();
  const name = await getBox(grid.getTitle('Name'));
  await dragMouse(page, { x: name.width - 2, y: name.middle.y }, 520);
  const unit = await getBox(grid.getTitle('UOM'));
  await dragMouse(page, unit.middle, (await getBox(grid.getTitle('Price'))).x + 20);
  await grid.getMenu('Name').click();
  await frame.getByRole('menuitem', { name: 'Unpin Column' }).click();
  await dragMouse(page, (await getBox(grid.getTitle('UOM'))).middle, 600, 800);
  const { payload } = await hear('onGridStateChange', 5);
  assert.deepEqual(payload.slice(0, 3).map(Object.values), [
    ['Description', false, null, null, false, 522],
    ['UOM', false, null, null, true],
    ['Price', false, null, 'asc', false],
  ]);

  const again = await open({ ...getSymbolGrid(60), initialGridColumnState: payload }, 1180);
  assert.equal((await getBox(again.getTitle('Name'))).width, 522);
  assert.equal(await again.getRow(1).innerText(), await grid.getRow(1).innerText());
});

test('keys lead through titles, rows and cells in the order in which they are seen', async () => {
  const { page, frame, hear, getRow } = await open(getSymbolGrid(2000));
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
    return frame.evaluate(() => {
      const focused = document.activeElement;
      const { x = 0, y = 0, height = 0 } = focused?.getBoundingClientRect() ?? {};
      const seen = document.elementFromPoint(Math.max(x, 0) + 20, y + height / 2);
      const row = focused?.closest('[role=row]')?.ariaRowIndex;
      const column = focused?.ariaColIndex ?? focused?.role ?? focused?.localName;
      return `${row} ${column}${focused?.contains(seen) ? '' : ' out of sight'}`;
    });
  };

  assert.equal(await press('Tab', 'ArrowRight'), '1 2');
  await press('Enter');
  assert.equal((await hear('onGridStateChange')).payload[1]?.sort, 'asc');
  assert.equal(await press('Tab', 'Enter', 'ArrowDown', 'Enter'), '1 2');
  assert.equal((await hear('onGridStateChange', 2)).payload[1]?.sort, 'desc');
  assert.equal(await press('ArrowDown', 'ArrowDown', 'End'), '3 8');
  assert.equal(await press('Home', 'ArrowLeft', 'End'), '2001 row');
  assert.equal(await press('PageUp', 'PageUp'), '1969 row');
  for (let row = 1968; row > 1950; row -= 1) {
    assert.equal(await press('Shift+Tab', 'Shift+Tab'), `${row} row`);
  }

  // The element of a row with the focus is not reused when the row is scrolled away.
  const text = await getRow(1949).innerText();
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -100_000);
  await getRow(0).waitFor();
  await press('Enter');
  assert.ok(text.includes(String((await hear('onRowClicked')).event.Description)));
});

test('new rows leave sort, filter and the place of the reader as they are', async () => {
  const values = ['USD'];
  const grid = await open({
    ...getSymbolGrid(0),
    rows: getSymbols(200),
    initialGridColumnState: [{ colId: 'Symbol', sort: 'desc' }],
    initialGridFilterModel: { Currency: { filterType: 'set', values } },
  });
  const { frame } = grid;
  await frame.getByRole('grid').evaluate((element) => element.scrollTo(50, 2000));
  const cell = frame.getByText('PC00122');
  const place = await getBox(cell);
  await grid.call('setData', getSymbols(206));
  await frame.locator('[aria-rowcount="138"]').waitFor();
  assert.deepEqual(await getBox(cell), place);
});

const sortedByPrice: Partial<GridSetup> = {
  initialGridColumnState: [
    { colId: 'Description', pinned: 'left' },
    { colId: 'Price', sort: 'asc' },
  ],
};

test('a press, the focus and a menu stay with their row when a price moves it meanwhile', async () => {
  const grid = await open({ ...getSymbolGrid(12), ...sortedByPrice });
  const { page, frame, hear, getRow } = grid;
  const readRow = async (index: number) =>
    (await getRow(index).getByRole('gridcell').first().innerText()).trim();
  let price = 5000;
  /** A new price sends a row to the other end. */
  const moveRow = async (index: number) => {
    const name = await readRow(index);
    const { Symbol: code } = getSymbols(12).find(({ Description }) => Description === name) ?? {};
    price += 1;
    await grid.call('updateItems', [{ Symbol: code, Price: index < 6 ? price : -price }]);
    const there = getRow(index < 6 ? 11 : 0);
    await there.getByText(name, { exact: true }).waitFor();
    return name;
  };

  // A finger, for a moment and long.
  for (const [turn, rest] of [0, 600].entries()) {
    const index = 1 + 4 * turn;
    const place = { x: 60, y: 40 + index * 44 + 22 };
    let pressed = '';
    await swipe(page, place, place, async () => {
      pressed = await moveRow(index);
      await page.waitForTimeout(rest);
    });
    assert.equal((await hear('onRowClicked', turn + 1)).event.Description, pressed);
    await moveRow(11);
  }

  // A mouse, on the button of the row's menu.
  const { middle } = await getBox(getRow(2).getByRole('button'));
  await page.mouse.move(middle.x, middle.y);
  await page.mouse.down();
  const pressed = await moveRow(2);
  await page.mouse.up();
  const menu = frame.getByRole('dialog', { name: pressed });
  await menu.getByText(pressed).waitFor();
  // It moves again while its menu is open.
  await moveRow(11);
  await menu.getByRole('menuitem').first().click();
  assert.equal((await hear('onContextItemPress')).payload.item.Description, pressed);

  // The keys go on from where the row is now.
  await page.keyboard.press('Shift+Tab');
  assert.equal(await moveRow(0), pressed);
  await page.keyboard.press('Enter');
  assert.equal((await hear('onRowClicked', 3)).event.Description, pressed);
  const above = await readRow(10);
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  assert.equal((await hear('onRowClicked', 4)).event.Description, above);
});

test('a row that has gone hands the focus on, but no press', async () => {
  const symbols = getSymbols(5);
  const grid = await open({ ...getSymbolGrid(5) });
  const { page, frame, hear, getRow } = grid;
  const place = { x: 60, y: 40 + 44 + 22 };
  await swipe(page, place, place, async () => {
    await grid.call('setData', symbols.toSpliced(1, 1));
    await frame.locator('[aria-rowcount="5"]').waitFor();
  });

  await getRow(1).getByRole('button').focus();
  await grid.call('setData', symbols.toSpliced(1, 2));
  await frame.locator('[aria-rowcount="4"]').waitFor();
  await page.keyboard.press('Enter');
  await frame.getByRole('dialog', { name: symbols[3]?.Description }).waitFor();
  await page.keyboard.press('Escape');
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  assert.equal((await hear('onRowClicked')).event.Description, symbols[3]?.Description);
});

test('wherever a finger leaves a table, its names stay and no figure is cut beside them', async () => {
  for (const [setup, width] of [
    [getSeriesGrid(), 390],
    [getSeriesGrid(), 820],
    [getSymbolGrid(60), 390],
  ] as const) {
    const { page, frame } = await open(setup, width);
    // A long table rests as well below its first rows.
    await frame.getByRole('grid').evaluate((element) => element.scrollTo(0, 1000));
    const readEdges = () =>
      frame.evaluate(() => {
        const cells = [...document.querySelectorAll('.row:first-child .centre .cell')];
        const { right } = document.querySelector('.row .start')?.getBoundingClientRect() ?? {};
        const boxes = cells.map((cell) => cell.getBoundingClientRect());
        const last = boxes.at(-1)?.right ?? 0;
        return {
          begins: boxes.some(({ left }) => Math.abs(left - (right ?? 0)) < 1),
          isWhole: last <= innerWidth,
          left: document.querySelector('.scroller')?.scrollLeft ?? 0,
        };
      });
    for (const distance of [70, 110, 190, 300, 300, 300, 300, 300, 300]) {
      await swipe(page, { x: 380, y: 300 }, { x: 380 - distance, y: 300 });
      const { begins, left } = await readAtRest(page, readEdges);
      assert.ok(begins, `${width}: cut at ${left}`);
    }
    const { isWhole, left } = await readEdges();
    assert.ok(left > 0 && isWhole, `${width}: the last column is not in sight`);
  }
});

test('names that differ at their end are read to their end', async () => {
  const { frame, getRow } = await open(getSeriesGrid());
  const cut = await frame.evaluate(() =>
    [...document.querySelectorAll('.row .start span')]
      .filter((name) => name.scrollHeight > name.clientHeight)
      .map((name) => name.textContent),
  );
  assert.deepEqual(cut, []);
  const [first, second] = [await getBox(getRow(0)), await getBox(getRow(1))];
  assert.equal(second.y, first.y + first.height);
  const name = await getBox(getRow(0).locator('.start span'));
  assert.ok(name.y >= first.y && name.y + name.height < first.y + first.height);
});

test('1,254 columns take no more elements than 20, and the last of them can be reached', async () => {
  /** Each column has an empty one where the table can rest. */
  const countElements = async (columns: number) => {
    const grid = await open(getWideGrid(columns), 1180);
    await grid.frame.getByRole('button', { name: 'Columns', exact: true }).click();
    const count = await readAtRest(grid.page, () =>
      grid.frame.locator('.main :not(.stops *)').count(),
    );
    return { grid, count };
  };
  const [few, many] = [await countElements(20), await countElements(1254)];
  assert.equal(many.count, few.count);

  const { frame, hear, getTitle, getRow } = many.grid;
  await frame.getByRole('searchbox').fill('05 Jun 2023');
  await frame.getByRole('checkbox').click();
  assert.equal((await hear('onGridStateChange')).payload.at(-2)?.hide, true);
  await frame.getByRole('grid').evaluate((element) => element.scrollTo(1e6, 0));
  const title = await getBox(getTitle('06 Jun 2023'));
  assert.equal((await getBox(getRow(1).getByRole('gridcell', { name: '323' }))).x, title.x);
});

for (const theme of ['light', 'dark'] as const) {
  test(`screen readers and weak eyes find nothing amiss in the ${theme} theme`, async () => {
    // axe itself waits one second for a frame and then silently skips it.
    const check = async (frame: Frame) => {
      await frame.evaluate(`${axe.source}; undefined`);
      const { violations, passes } = await frame.evaluate<axe.AxeResults>('axe.run(document.body)');
      const grave = violations.filter(
        ({ impact }) => impact === 'critical' || impact === 'serious',
      );
      assert.deepEqual(
        grave.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id} ${html}`)),
        [],
      );
      assert.ok(
        passes.some(({ id }) => id === 'button-name'),
        'The grid was not seen.',
      );
    };

    const symbols = await open({ ...getSymbolGrid(30), theme }, 1180);
    await check(symbols.frame);
    await symbols.getRow(1).getByRole('button').click();
    await check(symbols.frame);
    await symbols.page.keyboard.press('Escape');
    await symbols.call('setSelectMode', true);
    await symbols.call('setSelectedSymbols', ['PC00000', 'PC00001']);
    await symbols.frame.getByRole('row', { selected: true }).first().waitFor();
    await check(symbols.frame);

    const history = await open({ ...getHistoryGrid(), theme }, 1180);
    await history.getMenu('ASSESSMENT DATE').click();
    await history.frame.getByRole('tab', { name: 'Filter' }).click();
    await check(history.frame);
    await history.page.keyboard.press('Escape');
    await history.frame.getByRole('button', { name: 'All Filters' }).click();
    await history.frame.locator('summary').first().click();
    await check(history.frame);

    await check((await open({ ...getGroupedGrid(), theme })).frame);
  });
}
