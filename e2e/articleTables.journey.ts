import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { editorsTables } from '@/testing/editorsTables';

import { type App, closeBrowser, openArticle, withNews } from './harness';
import { eventually, getRestingBox, readAtRest } from './waits';

after(closeBrowser);

/** Moves a table with a finger, and lets it come to rest. */
async function swipe(page: Page, table: Locator, distance: number) {
  await table.scrollIntoViewIfNeeded();
  const { x = 0, y = 0, width = 0, height = 0 } = (await table.boundingBox()) ?? {};
  const start = { x: x + width * (distance < 0 ? 0.9 : 0.1), y: y + height / 2 };
  const touch = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove', share: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: start.x + distance * width * share, y: start.y }],
    });
  await send('touchStart', 0);
  for (const share of [0.2, 0.4, 0.6, 0.8, 1]) await send('touchMove', share);
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await touch.detach();
  return readAtRest(page, () => table.evaluate((element) => element.scrollLeft));
}

/** For each text in full sight, what a reader finds over it and beside it. */
const readFigures = (table: Locator, texts: string[]) =>
  table.evaluate((wrapper, wanted) => {
    const cells = [...wrapper.querySelectorAll<HTMLElement>('td, th')];
    const eye = {
      find(x: number, y: number) {
        return cells.find((cell) => cell.contains(document.elementFromPoint(x, y)));
      },
    };
    const left = wrapper.getBoundingClientRect().left + 1;
    return cells.flatMap((cell) => {
      const text = cell.innerText.trim();
      const node = document.createTreeWalker(cell, NodeFilter.SHOW_TEXT);
      while (node.nextNode() && node.currentNode.nodeValue?.trim() !== text);
      const range = document.createRange();
      range.selectNodeContents(node.currentNode);
      const box = range.getBoundingClientRect();
      const [middle, line] = [box.x + box.width / 2, box.y + box.height / 2];
      const isWhole = [box.left + 1, box.right - 1].every((x) => eye.find(x, line) === cell);
      if (!wanted.includes(text) || !isWhole) return [];

      const above = [...wrapper.querySelectorAll('tr')]
        .map((row) => row.getBoundingClientRect())
        .filter(({ bottom }) => bottom < line)
        .map(({ bottom }) => [eye.find(left, bottom - 5), eye.find(middle, bottom - 5)]);
      const section = above.findLast(([name, figure]) => name && name === figure)?.[0];
      const beside: string[] = [];
      for (let x = left; x < box.left; x += 5)
        beside.push(eye.find(x, line)?.innerText.trim() ?? '');
      return {
        text,
        over: above.map(([, figure]) => figure?.innerText.trim() ?? ''),
        beside: [section?.innerText.trim() ?? '', ...beside],
      };
    });
  }, texts);

/** Opens an article with a text. */
async function openText({ page, control }: App, Body: string, pictures: object[] = []) {
  const body = { Id: 'A1', Headline: 'Tables', UpdatedDate: '2024-03-05T14:07:00Z', Body };
  await control('PUT', 'answers', [{ path: '/search/article/', body }, ...pictures]);
  await openArticle(page, 1);
  return page.frameLocator('[role=dialog] iframe');
}

for (const size of ['phone', 'tablet'] as const)
  test(`on a ${size} each figure stands under its heading and beside its name, wherever its table is moved`, () =>
    withNews({ size }, async (app) => {
      const { page } = app;
      const html = editorsTables.map((table) => `<section>${table.html}</section>`).join('');
      const sections = (await openText(app, html)).locator('section');
      await sections.first().waitFor();
      assert.ok(await sections.locator('img').isVisible());

      const seen = new Set<string>();
      const check = async (
        table: Locator,
        { title, figures }: (typeof editorsTables)[number],
        way: -1 | 1,
      ) => {
        const texts = figures.map(({ text }) => text);
        for (const distance of [0, way * 0.3, way * 0.8]) {
          if (distance !== 0) await swipe(page, table, distance);
          for (const { text, over, beside } of await readFigures(table, texts)) {
            const { headings = [], names = [] } = figures.find((one) => one.text === text) ?? {};
            const missing = [
              ...headings.filter((heading) => !over.includes(heading)),
              ...names.filter((name) => !beside.includes(name)),
            ];
            assert.deepEqual(missing, [], `${text} of "${title}", moved by ${distance}`);
            seen.add(`${title}: ${text}`);
          }
        }
      };

      const checkAll = async (way: -1 | 1) => {
        for (const [index, editorsTable] of editorsTables.entries()) {
          const tables = await sections.nth(index).locator('.table-wrapper').all();
          for (const table of tables) await check(table, editorsTable, way);
        }
      };
      await checkAll(-1);
      const { width = 0, height = 0 } = page.viewportSize() ?? {};
      await page.setViewportSize({ width: height, height: width });
      await checkAll(1);
      const all = editorsTables.flatMap(({ title, figures }) =>
        figures.map(({ text }) => `${title}: ${text}`),
      );
      assert.deepEqual(
        all.filter((figure) => !seen.has(figure)),
        [],
      );
    }));

/** The figures of each table that begin under the names of their row, or out of sight at the left. */
const readCovered = (tables: Locator) =>
  tables.evaluateAll((wrappers) =>
    wrappers.flatMap((wrapper) => {
      const start = wrapper.getBoundingClientRect().left;
      return [...wrapper.querySelectorAll('tr')].flatMap(({ cells }) => {
        const texts = [...cells].map((cell) => {
          const range = document.createRange();
          range.selectNodeContents(cell);
          const { left, right } = range.getBoundingClientRect();
          const end = Math.max(right, cell.getBoundingClientRect().right);
          return { text: cell.innerText.trim(), isName: cell.matches('.name'), left, right, end };
        });
        const edge = Math.max(start, ...texts.map(({ isName, end }) => (isName ? end : 0))) - 1;
        return texts
          .filter(({ text, isName, left }) => /\d/.test(text) && !isName && left < edge)
          .map(({ text, right }) => ({ text, isCut: right > edge }));
      });
    }),
  );

test('on a small phone no name reaches into a figure, wherever its table rests', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await page.setViewportSize({ width: 360, height: 740 });
    const text = await openText(app, editorsTables.map(({ html }) => html).join(''));
    const tables = text.locator('.table-wrapper');
    await tables.first().waitFor();
    const moveAll = async (distance: number) => {
      await tables.evaluateAll(
        (wrappers, left) => wrappers.forEach((wrapper) => wrapper.scrollBy({ left })),
        distance,
      );
      return readAtRest(page, () => readCovered(tables));
    };

    assert.deepEqual(await readCovered(tables), []);
    for (const distance of [70, 70, 2000]) {
      const covered = await moveAll(distance);
      assert.notDeepEqual(covered, []);
      assert.deepEqual(
        covered.filter(({ isCut }) => isCut),
        [],
      );
    }
    assert.deepEqual(await moveAll(-2000), []);
  }));

/**
 * On a small phone its fourth column can be wider than the room beside its names. Pasted headings often
 * forbid a line to wrap.
 */
const writeWide = (heading: string, figure: string) => `<table>
<tr><th>Grade</th><th>Port</th><th>Price</th><th nowrap>${heading}</th><th>Stocks</th></tr>
<tr><td>Gasoil 10ppm</td><td>Rotterdam</td><td>841.00</td><td>${figure}</td><td>2,041</td></tr></table>`;

test('on a small phone a change under a long heading keeps its sign, wherever its table rests', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await page.setViewportSize({ width: 360, height: 740 });
    const html = writeWide('Change from a year ago', '+15.31%');
    const tables = (await openText(app, html)).locator('.table-wrapper');
    await tables.waitFor();
    const rests = new Set<string>();
    for (let place = 0; place <= 300; place += 20) {
      await tables.evaluate((wrapper, left) => wrapper.scrollTo({ left }), place);
      const covered = await readAtRest(page, () => readCovered(tables));
      rests.add(covered.map(({ text, isCut }) => (isCut ? `cut ${text}` : text)).join(' '));
    }
    assert.deepEqual([...rests], ['', '841.00', '841.00 +15.31%']);
  }));

test('a moved table stays at its column when a picture below it comes late', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await page.setViewportSize({ width: 360, height: 740 });
    const html = [
      writeWide('Change from a year ago', '+15.31%'),
      writeWide('Range', '1,201.50-1,203.50'),
      '<p><img id="late" alt="Late"></p>',
    ];
    const svg = '<svg xmlns="http://www.w3.org/2000/svg" width="300" height="600"/>';
    const picture = { ContentType: 'image/svg+xml', Content: Buffer.from(svg).toString('base64') };
    const late = { path: '/search/image/', isHeld: true, body: picture };
    const text = await openText(app, html.join(''), [late]);
    const tables = text.locator('.table-wrapper');
    await tables.last().waitFor();
    await tables.evaluateAll((wrappers) =>
      wrappers.forEach((wrapper) => {
        const [, , third, fourth] = wrapper.querySelectorAll('th');
        wrapper.scrollTo({ left: (fourth?.offsetLeft ?? 0) - (third?.offsetLeft ?? 0) });
      }),
    );
    const getPlaces = () =>
      tables.evaluateAll((wrappers) => wrappers.map(({ scrollLeft }) => scrollLeft));
    const places = await readAtRest(page, getPlaces);
    assert.ok(places.every((place) => place > 0));

    const image = text.getByAltText('Late');
    const before = await getRestingBox(image);
    await control('DELETE', 'held');
    await eventually(async () => {
      const { height = 0 } = (await image.boundingBox()) ?? {};
      assert.ok(height > before.height);
    });
    assert.deepEqual(await readAtRest(page, getPlaces), places);
  }));

test('a moved table is back at its column once the phone has been turned and turned back', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const [{ html = '' } = {}] = editorsTables;
    const table = (await openText(app, html)).locator('.table-wrapper');
    const moved = await swipe(page, table, -0.8);
    assert.ok(moved > 0);
    const getPlace = () => table.evaluate(({ scrollLeft }) => scrollLeft);
    const { width = 0, height = 0 } = page.viewportSize() ?? {};
    await page.setViewportSize({ width: height, height: width });
    // All of it is in sight.
    await eventually(async () => assert.equal(await getPlace(), 0));
    await page.setViewportSize({ width, height });
    await eventually(async () => assert.equal(await getPlace(), moved));
  }));

test('a moved table that is alone in its article rests behind its names after each turn', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const writeRow = (name: string) =>
      `<tr><td>${name}</td>${Array.from({ length: 12 }, (_, month) => `<td>${695.5 + month}</td>`).join('')}</tr>`;
    const text = await openText(app, `<table>${['Gasoil', 'Jet'].map(writeRow).join('')}</table>`);
    const table = text.locator('.table-wrapper');
    await swipe(page, table, -0.8);

    const getWidth = () => table.evaluate((element) => element.clientWidth);
    const getGaps = () =>
      table.evaluate((wrapper) => {
        const names = wrapper.querySelector('.name')?.getBoundingClientRect().right ?? 0;
        const columns = [...wrapper.querySelectorAll('.stop')];
        return columns.map((column) => Math.round(column.getBoundingClientRect().left - names));
      });
    for (let turn = 0; turn < 2; turn += 1) {
      const before = await getWidth();
      const { width = 0, height = 0 } = page.viewportSize() ?? {};
      await page.setViewportSize({ width: height, height: width });
      // The names get another share of the width.
      await eventually(async () => assert.notEqual(await getWidth(), before));
      const gaps = await readAtRest(page, getGaps);
      assert.ok(gaps.includes(0), `${gaps}`);
    }
  }));
