/*
 * Opens sheets that consist of several pages, goes down to the innermost page and checks that each
 * way back leads up by exactly one page without losing what was typed or chosen. Every sheet is
 * described as data: a tuple for each page, with a locator that proves the page is there and the
 * steps that lead to it. The table covers the sheets that need no special treatment, while the
 * calls at the end pass options for the others. All of them run through the same test function,
 * which enters the first page once and the inner pages anew for each way back.
 */
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { editAlert, openNewsAlerts } from './alertSteps';
import { closeBrowser, signIn, withApp } from './harness';
import { openMap, tap } from './mapSteps';
import { lookAtPush } from './pushSteps';
import {
  follow,
  openHeaderMenu,
  press,
  pressId,
  pressLabel,
  seeId,
  turn,
  type Step,
} from './steps';
import { getRestingBox } from './waits';

after(closeBrowser);

/**
 * Taken from the signature of getByRole, so that a misspelt role fails when types are checked
 * instead of matching nothing at run time.
 */
type Role = Parameters<Page['getByRole']>[0];

/** What the user has typed or chosen on a page of a sheet, and the steps up to there. */
type SheetPage = [shows: (page: Page) => Locator, ...steps: Step[]];

/**
 * More than one panel can be visible at a time. The last one in the document counts as the open
 * sheet, and most locators below search only in there, so that equal words on the screen behind do
 * not match.
 */
const inSheet = (page: Page) => page.getByTestId('sheet-panel').filter({ visible: true }).last();
const text = (words: string | RegExp) => (page: Page) =>
  inSheet(page).getByText(words, { exact: true }).filter({ visible: true }).last();
/**
 * Finds a field by its value attribute, because the content of a text field is not text that
 * getByText would find.
 */
const typed = (words: string) => (page: Page) =>
  inSheet(page).locator(`[value="${words}"]`).filter({ visible: true });
/**
 * Searches the whole page and not just the sheet, unlike its neighbours, and takes the last match
 * that is not inert.
 */
const role = (kind: Role, name: string | RegExp) => (page: Page) =>
  page
    .getByRole(kind, { name, exact: true })
    // The rows beside the open one have such tabs, too.
    .and(page.locator(':not([inert] *)'))
    .last();
/**
 * Both conditions must hold for the same element: it is checked and it bears the name. A row that
 * is merely listed, but not chosen, does not match.
 */
const chosen = (name: string) => (page: Page) =>
  inSheet(page)
    .locator('[aria-checked=true]')
    .and(page.getByLabel(name, { exact: true }));
const pressRole =
  (kind: Role, name: string | RegExp): Step =>
  (page) =>
    role(kind, name)(page).click();

const type =
  (id: string, words: string): Step =>
  (page) =>
    inSheet(page).getByTestId(id).filter({ visible: true }).fill(words);
const typeKeyword = type('keyword-input', 'brent');
const toWorkspace = [follow('workspace'), seeId('workspace-card')];
/**
 * The kind goes into the address as it is, so callers have to encode it themselves: a blank is
 * written as %20, as in "Price%20Forecast".
 */
const toTemplate = (kind: string) => [
  follow(`analytics/time-series?sector=Crude%20Oil&datatype=${kind}`),
  seeId('analytic-template-data-item'),
];

/** A press on a sheet that still slides in could turn its page. */
const untilOpen: Step = async (page) => {
  await inSheet(page).waitFor();
  // Being visible is not enough, since the panel is visible while it still moves. This waits until
  // its box has come to rest.
  await getRestingBox(inSheet(page));
};

const tickTwo: Step = async (page) => {
  // The rows are ticked one after the other, the first and the second checkbox of the page.
  for (const row of [0, 1]) await page.getByRole('checkbox').nth(row).click();
};

// prettier-ignore
const sheets: { [name: string]: [SheetPage, ...SheetPage[]] } = {
  'the filter of the news': [
    [typed('brent'), press('Latest'), pressId('allNews-filter-button'), typeKeyword],
    [chosen('Coal'), press('Commodity'), press('Clear All'), pressRole('checkbox', 'Coal')],
  ],
  'the filter of heards': [
    [typed('brent'), follow('landingpage?path=heards'), pressId('heards-filter-button-icon'), typeKeyword],
    [chosen('Last 4 Hours'), press('Period'), press('Last 4 Hours')],
  ],
  'the filter of a widget': [
    [typed('brent'), ...toWorkspace, pressId('expand-Headlines'), pressId('writtenContent-filter-button'), typeKeyword],
    [chosen('One Month'), press('Period'), press('One Month')],
  ],
  'the filter of a table of heards': [
    [typed('brent'), ...toWorkspace, pressId('expand-Bids and offers'), pressId('heards-filter-button-icon'), typeKeyword],
    [chosen('Steel'), press('Market'), press('Steel')],
  ],
  'the filter of a closing window': [
    [text('EU BFOE'), follow('landingpage?path=moc'), pressId('MOC-Filter-button-icon')],
    [chosen('ASIA Crude Partial'), press('Market'), press('ASIA Crude Partial')],
  ],
  'the filter of a template': [
    [text('Iraq'), ...toTemplate('Supply'), pressId('Filter-button-icon'), press('Geography'), press('Clear All'), pressRole('checkbox', 'Iraq'), press('Done')],
    [text('Clear All'), press('Type')],
  ],
  'the options of a forecast': [
    [text('EUR'), ...toTemplate('Price%20Forecast'), openHeaderMenu, press('Options'), press('Currency Conversion'), press('EUR')],
    [text('Weight'), press('UOM Conversion')],
  ],
  'the values of a trade flow': [
    [role('button', 'Net Imports'), ...toTemplate('Flow%20Volume'), pressId('dropDownPicker'), pressRole('option', 'Net Imports'), pressId('analytic-template-data-item'), untilOpen, pressRole('tab', /^Sub Total/)],
    [role('heading', 'Net Imports'), pressRole('button', 'Net Imports')],
    [role('heading', 'Asia Pacific'), pressRole('button', /^Asia Pacific/)],
  ],
  'the options of a data set': [
    [typed('3'), ...toWorkspace, pressId('Open-menu'), press('Fundamentals'), pressId('expand-Balances'), pressId('options-button-0-icon'), (page) => page.getByPlaceholder('Decimal Places').fill('3')],
    [text('Change'), press('Views Conversion')],
  ],
  'the series of a chart': [
    [text('Crude Oil'), follow('advancedcharting'), seeId('ac-watchlist-button-icon'), pressLabel('actions'), press('Compare by Filters'), press(/^Price Assessment$/i), press('Market Data Category'), pressId('selection-item-Crude Oil'), press('Done')],
    [chosen('PCX001 Dubai'), press('Apply'), pressId('symbol-PCA123 Dated Brent'), pressId('symbol-PCX001 Dubai')],
    [typed('5'), press('Add Calculation'), type('shiftby', '5')],
    [text('EUR'), press('Currency Conversion')],
  ],
  'a new calculation': [
    [typed('My sum'), ...toTemplate('Demand'), openHeaderMenu, press('New Calculation'), tickTwo, pressId('next-button'), type('calculation-item-edit', 'My sum')],
    [text('Average'), press('Calculation Type')],
  ],
};

/**
 * The pattern is anchored at both ends, so only a button named "back" in full matches, in capitals
 * or not.
 */
const pressArrow: Step = (page) =>
  inSheet(page)
    .getByRole('button', { name: /^back$/i })
    .last()
    .click();

type Options = {
  /** Presses the sheet's own way back, if that is no arrow with its usual name. */
  arrow?: Step;
  /** Set for a menu, which closes when the user looks at something else. */
  isMenu?: boolean;
  /**
   * The account to sign in with. If it is left out, signIn gets undefined and falls back on the
   * same user as a call without an address.
   */
  email?: string;
};

/**
 * Goes down to the last page of a sheet, looks at something that comes meanwhile, and comes back to
 * the first page, once in each way.
 */
const testWaysBack = (
  name: string,
  [first, ...inner]: [SheetPage, ...SheetPage[]],
  { arrow = pressArrow, isMenu, email }: Options = {},
) =>
  test(`${name}: each way back leads one page up, where all that was chosen still is`, () =>
    withApp({}, async (app) => {
      const { page } = app;
      // Takes the steps to a page and then waits for its proof, so the next page is entered only
      // when this one is really there.
      const enter = async ([shows, ...steps]: SheetPage) => {
        for (const step of steps) await step(page, '');
        await shows(page).waitFor();
      };
      // The three ways are the sheet's own button, the Escape key and the history of the browser.
      // Each round starts on the first page and ends there, which lets the next round go down
      // again.
      const ways = [arrow, () => page.keyboard.press('Escape'), () => page.goBack()];

      await signIn(page, email);
      await page.getByTestId('news-item').first().waitFor();
      // Entered only once: what was typed or chosen here must survive all three rounds.
      await enter(first);
      for (const leave of ways) {
        for (const next of inner) await enter(next);
        // Happens only in the first round, while the innermost page is open, and not for a menu,
        // which would close and leave no page to go back from.
        if (leave === arrow && !isMenu) await lookAtPush(app);
        // Walks from the innermost page upwards. With two inner pages, place 1 comes first and
        // must lead to inner[0]; then place 0 looks up inner[-1], which is undefined, and so
        // expects the first page.
        for (const [place, [shows]] of [...inner.entries()].reverse()) {
          await leave(page, '');
          // The page just left has to vanish before the one above is looked for. Otherwise the
          // next way back could be taken while the last is still under way, and two pages might go
          // at once.
          await shows(page).waitFor({ state: 'hidden' });
          const [showsAbove] = inner[place - 1] ?? first;
          await showsAbove(page).waitFor();
        }
      }
      // On the first page, a further Escape closes the sheet itself. Waiting for the panel to be
      // detached shows that no page of it was left over.
      await page.keyboard.press('Escape');
      await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    }));

for (const [name, pages] of Object.entries(sheets)) testWaysBack(name, pages);

// prettier-ignore
testWaysBack(
  'the unit of a distance',
  [
    [text('Distance'), openMap, pressId('Measure-button'), (page) => tap(page, 100, 200), (page) => tap(page, 200, 300), pressId('confirm-button')],
    [text('Feet (US)'), pressId('distance-button')],
  ],
  { isMenu: true },
);

// prettier-ignore
testWaysBack(
  'the results of a map',
  [
    [typed('refinery'), openMap, pressId('Layers-button'), press('Oil Assets'), press('Refineries'), press('Apply'), pressId('search-button'), (page) => page.getByPlaceholder('Search Map').fill('refinery'), (page) => page.keyboard.press('Enter')],
    [text('Refineries'), press('Oil Assets')],
    [text('Operator'), press('Refineries')],
  ],
  { arrow: pressId('close-button-icon') },
);

// prettier-ignore
testWaysBack(
  'the languages of an alert',
  [
    [typed('Mi alerta'), pressId('tab-button-search'), (page) => page.getByTestId('search-input').fill('crude'), (page) => page.keyboard.press('Enter'), turn('search/news'), pressId('search/news-search-alert-button'), press('Manage'), (page) => inSheet(page).getByRole('textbox').fill('Mi alerta')],
    [role('checkbox', /./), pressId('language-button')],
  ],
  { arrow: pressId('language-back'), email: 'spanish@example.com' },
);

// prettier-ignore
testWaysBack(
  'the criteria of an alert',
  [
    [typed('My desk'), openNewsAlerts, (page) => editAlert(page, 'LNG desk'), (page) => inSheet(page).getByRole('textbox').fill('My desk')],
    [(page) => page.getByText('Edit News Alert Criteria').filter({ visible: true }), pressId('filter-edit-button')],
  ],
  { arrow: pressRole('button', /^back$/i) },
);
