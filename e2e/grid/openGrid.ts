import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Locator, Page } from 'playwright-core';

import type {
  GridInitParams,
  GridPageFunctions,
  GridPageMessage,
  GridPageName,
  GridPageSettings,
  GridRow,
} from '@/components/grid/gridPageTypes';
import { getGridTexts } from '@/components/grid/gridTexts';
import { addScript } from '@/platform/pages/pageDocument';

export type GridSetup = Partial<GridInitParams> & { name: GridPageName; rows: GridRow[] };
type Point = { x: number; y: number };

const file = join(__dirname, '..', '..', 'assets', 'pages', 'grid.html');

/** Shows the built grid page as a screen does, in the frame that the app provides. */
export async function openGrid(page: Page, { name, rows, ...params }: GridSetup) {
  const settings: GridPageSettings = {
    name,
    texts: getGridTexts(),
    language: 'en',
    dateOrder: 'MDY',
  };
  const script = `window.gridPage = ${JSON.stringify(settings)};
    window.answer = ([name, ...values]) => window[name](...values);`;
  const html = addScript(await readFile(file, 'utf8'), script);
  await page.evaluate((text) => window.parts.showPage(text), html);
  const frame = await (await page.waitForSelector('iframe')).contentFrame();
  if (!frame) throw new Error('The page has no frame.');
  await frame.waitForFunction(() => 'init' in window && document.readyState === 'complete');

  const call = <Name extends keyof GridPageFunctions>(
    ...values: [Name, ...Parameters<GridPageFunctions[Name]>]
  ) => page.evaluate((call) => window.parts.callPage(call), values as unknown[]);

  const getMessages = async <Type extends GridPageMessage['type']>(type: Type) => {
    const seen = (await page.evaluate(() => window.parts.seen)) as GridPageMessage[];
    return seen.filter(
      (message): message is GridPageMessage & { type: Type } => message.type === type,
    );
  };
  /** Waits for a number of messages of one type, and returns the last of them. */
  const hear = async <Type extends GridPageMessage['type']>(type: Type, count = 1) => {
    await page.waitForFunction(
      (wanted) =>
        (window.parts.seen as GridPageMessage[]).filter((seen) => seen.type === wanted.type)
          .length >= wanted.count,
      { type, count },
    );
    const message = (await getMessages(type))[count - 1];
    if (!message) throw new Error(`No ${type} has come.`);
    return message;
  };

  await call('init', { theme: 'light', userUTCOffset: 0, userTimeZone: 'UTC', ...params });
  await hear('onGridReady');
  await call('setData', rows);
  const getRow = (index: number) => frame.locator(`.row[aria-rowindex="${index + 2}"]`);
  await getRow(0).waitFor();

  return {
    frame,
    call,
    getMessages,
    hear,
    getRow,
    getTitle: (title: string) => frame.getByRole('columnheader', { name: title, exact: true }),
    getMenu: (title: string) => frame.getByRole('button', { name: `Column ${title}`, exact: true }),
    getTitles: () => frame.locator('.header-label').allTextContents(),
  };
}

export async function getBox(locator: Locator) {
  const box = await locator.boundingBox();
  if (!box) throw new Error('The element is not shown.');
  return { ...box, middle: { x: box.x + box.width / 2, y: box.y + box.height / 2 } };
}

/** Moves a finger from one place to another, after it has rested for `rest` milliseconds. */
export async function swipe(page: Page, from: Point, to: Point, rest?: () => Promise<void>) {
  const session = await page.context().newCDPSession(page);
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  await rest?.();
  for (let step = 1; step <= 10; step += 1) {
    const point = {
      x: from.x + ((to.x - from.x) * step) / 10,
      y: from.y + ((to.y - from.y) * step) / 10,
    };
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [point] });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await session.detach();
}
