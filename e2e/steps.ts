import type { Locator, Page } from 'playwright-core';

import { en } from '@/i18n/en';
import { es } from '@/i18n/es';
import type { TextEntry, TextTable } from '@/i18n/translation';
import { zh } from '@/i18n/zh';

import { eventually } from './waits';

/** A step of a tour, taken by the user with this address. */
export type Step = (page: Page, email: string) => Promise<unknown>;

const escapePattern = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** An entry's text, or its texts for one and for many. */
const getForms = (entry: TextEntry = []) =>
  typeof entry === 'object' && 'other' in entry ? [entry.one, entry.other] : [entry].flat();

/**
 * A pattern for a text of the interface in each language of the tours. The text is given in
 * English, as in the table; a placeholder in it stands for any number.
 */
function inEachLanguage(words: string) {
  const keys = Object.entries<TextEntry>(en).flatMap(([key, entry]) =>
    getForms(entry).includes(words) ? key : [],
  );
  keys.push(`names.${words}`);
  const wordings = [es, zh].flatMap((table: TextTable) =>
    keys.flatMap((key) => getForms(table[key])),
  );
  return [...new Set([words, ...wordings])]
    .map(escapePattern)
    .join('|')
    .replaceAll('\\{\\{count\\}\\}', '\\d+');
}

export const worded = (words: string | RegExp) =>
  typeof words === 'string' ? new RegExp(`^(${inEachLanguage(words)})$`) : words;

/** The same for a text that is followed by something else, such as a date. */
export const beginning = (words: string) => new RegExp(`^(${inEachLanguage(words)})`);

/** The first heading of the alert feed: soon after midnight its newest entry is of yesterday. */
export const newestDay = new RegExp(`^(${['Today', 'Yesterday'].map(inEachLanguage).join('|')})$`);

const shown = (page: Page, words: string | RegExp) =>
  page.getByText(worded(words)).filter({ visible: true }).last();

/** An element of the open tab. The other tabs stay beside the window, with all that they show. */
export const inFront = (page: Page, id: string) =>
  page.locator(`[data-testid="${id}"]:not([inert] *)`).filter({ visible: true }).last();

/** Opens a tab, and waits until the others are out of reach. */
export async function turnTo(page: Page, tab: string) {
  await page.getByTestId(tab).filter({ visible: true }).last().click();
  await page.locator(`[data-testid="${tab}"][aria-selected=true]`).last().waitFor();
}

export const see =
  (words: string | RegExp): Step =>
  (page) =>
    shown(page, words).waitFor();
/**
 * Presses the last one that is in front. A page that is being left goes out of reach while the pointer
 * waits for it to stand still, so that is awaited first.
 */
async function pressInFront(page: Page, found: Locator) {
  const target = found.and(page.locator(':not([inert] *)')).filter({ visible: true }).last();
  await eventually(() => target.click({ trial: true, timeout: 5000 }));
  await target.click();
}

export const press =
  (words: string | RegExp): Step =>
  (page) =>
    pressInFront(page, page.getByText(worded(words)));
/** Presses a text of a long list, which draws only what is near the window. */
export const pressBelow =
  (words: RegExp): Step =>
  async (page) => {
    const found = page.getByText(words).and(page.locator(':not([inert] *)'));
    await page.mouse.move(200, 400);
    await eventually(async () => {
      if ((await found.count()) > 0) return;
      await page.mouse.wheel(0, 300);
      throw new Error(`${words} is further down`);
    });
    await pressInFront(page, found);
  };
export const seeId =
  (id: string | RegExp) =>
  (page: Page): Promise<unknown> =>
    page.getByTestId(id).filter({ visible: true }).first().waitFor();
export const gone =
  (id: string) =>
  (page: Page): Promise<void> =>
    page.getByTestId(id).waitFor({ state: 'detached' });
export const pressId =
  (id: string | RegExp): Step =>
  (page) =>
    pressInFront(page, page.getByTestId(id));
/** Ends a filter with what was chosen. On a tablet that applies at once, so it has no "Apply". */
export const leaveFilter = pressId(/-btn$|^close-button-icon$/);
export const pressLabel =
  (label: string): Step =>
  (page) =>
    pressInFront(page, page.getByLabel(worded(label)));

/** Opens a tab of the screen in front. */
export const turn =
  (tab: string): Step =>
  (page) =>
    turnTo(page, tab);

/** Lets the filters of a chart's search, which are open, find the prices of crude oil. */
export async function findCrudePrices(page: Page) {
  await press(/^Price Assessment$/i)(page, '');
  await press('Market Data Category')(page, '');
  await page.getByTestId('selection-item-Crude Oil').click();
  await press('Done')(page, '');
  await page.getByTestId('filter-list-header').waitFor({ state: 'detached' });
  await press('Apply')(page, '');
}

/** Opens the menu of the screen itself, as its rows may have menus too. */
export const openHeaderMenu: Step = (page) =>
  // A screen that is closing has a menu as well.
  eventually(() =>
    page
      .getByTestId('screen-header')
      .filter({ visible: true })
      .locator('..')
      .getByLabel(worded('actions'))
      .click({ timeout: 3000 }),
  );
/**
 * Presses something at the bottom until its result appears, because a notice may slide up and catch
 * the press.
 */
export const pressAtBottom = (page: Page, testId: string, end: string) =>
  eventually(async () => {
    const opened = page.locator(end).first();
    if (!(await opened.isVisible())) await page.getByTestId(testId).last().click({ timeout: 3000 });
    await opened.waitFor({ timeout: 3000 });
  });
export const openTab = (page: Page, name: string) =>
  pressAtBottom(page, `tab-button-${name}`, `[data-testid=tab-button-${name}][aria-selected=true]`);

/** Follows a link into the app, and waits until the previous screen has gone. */
export const followLink = (page: Page, link: string) =>
  page.evaluate(
    (hash) =>
      new Promise<void>((resolve) => {
        const { hash: before } = window.location;
        // The app's own listener was added first, so its task is queued by now.
        window.addEventListener('hashchange', () => setTimeout(resolve), { once: true });
        window.location.hash = hash;
        if (window.location.hash === before) resolve();
      }),
    `#tavrin/${link}`,
  );
/** From now on the search for prices does not know this one, as if it were no longer published. */
export const withoutPrice = (page: Page, code: string) =>
  page.route('**/symbol/search', async (route) => {
    const body = await (await route.fetch()).json();
    const Items = body.Items.filter((item: { Symbol: string }) => item.Symbol !== code);
    await route.fulfill({ json: { ...body, Items } });
  });
export const follow =
  (link: string): Step =>
  (page) =>
    followLink(page, link);

/** Holds a press until a preview appears, on the first one of the open tab: no list has to scroll. */
export const hold =
  (words: string | RegExp): Step =>
  async (page) => {
    const inReach = page.locator(':not([inert] *)').filter({ visible: true });
    await page.getByText(worded(words)).and(inReach).first().hover();
    await page.mouse.down();
  };

export const escape: Step = async (page) => {
  await page.keyboard.press('Escape');
  await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
};
export const collapse: Step = async (page) => {
  await page
    .getByRole('button', { name: /collapse$/ })
    .last()
    .press('Enter');
  await page.getByTestId('widget-scene').waitFor({ state: 'hidden' });
};

/** Waits until the old screen has gone, because its arrow could otherwise be pressed again. */
export const goBack =
  (id: string | RegExp): Step =>
  async (page) => {
    const arrow = await eventually(async () => {
      const last = await page
        .getByTestId('back-button-icon')
        .filter({ visible: true })
        .last()
        .elementHandle();
      // While a screen opens, this can be the arrow of the screen below, which then becomes
      // unreachable.
      await last?.click({ timeout: 3000 });
      return last;
    });
    await arrow?.waitForElementState('hidden');
    await seeId(id)(page);
  };
export const inChat = (page: Page, words: string | RegExp) =>
  page.getByTestId('chat-page').frameLocator('iframe').getByText(worded(words));
export const pressInChat =
  (words: string | RegExp): Step =>
  (page) =>
    inChat(page, words).click();

export const pressInCurves =
  (name: RegExp): Step =>
  (page) =>
    page
      .getByTestId('forward-curve-chart')
      .frameLocator('iframe')
      .getByRole('button', { name })
      .click();

export const pressInChart =
  (name: string | RegExp): Step =>
  (page) =>
    page
      .getByTestId('advanced-chart')
      .last()
      .frameLocator('iframe')
      .getByRole('button', { name: worded(name) })
      .last()
      .click();

/** Compares the price of a chart with another one, in the units that are offered. */
export const compareInChart =
  (name: string): Step =>
  async (page, email) => {
    await pressInChart(/^\+/)(page, email);
    const chart = page.getByTestId('advanced-chart').last().frameLocator('iframe');
    await chart.getByRole('searchbox').fill(name);
    await chart.getByRole('dialog').getByRole('button', { name }).first().click();
    await pressId('sheet-bottom-button')(page, email);
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    await chart.locator('.legend-rows button', { hasText: name }).locator('b').first().waitFor();
  };

export const closeDialog: Step = (page) =>
  page.getByRole('button', { name: 'close dialog' }).last().click();

/** Adds a study to the chart of a price or a topic, and returns its name in the legend. */
export async function addAverage(page: Page) {
  const chart = page.getByTestId('advanced-chart').last().frameLocator('iframe');
  await chart.getByRole('button', { name: 'Studies' }).click();
  await chart.getByRole('button', { name: /^Moving Average$/ }).click();
  const study = chart.getByText('Moving Average (9)');
  await study.waitFor();
  return study;
}
