import type { Page } from 'playwright-core';

import { openArticle, signIn } from './harness';

type Step = (page: Page) => Promise<unknown>;

const shown = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();

const see =
  (words: string | RegExp): Step =>
  (page) =>
    shown(page, words).waitFor();
const press =
  (words: string | RegExp): Step =>
  (page) =>
    shown(page, words).click();
const seeId =
  (id: string | RegExp): Step =>
  (page) =>
    page.getByTestId(id).first().waitFor();
const pressId =
  (id: string | RegExp): Step =>
  (page) =>
    page.getByTestId(id).filter({ visible: true }).last().click();
const pressLabel =
  (label: string): Step =>
  (page) =>
    page.getByLabel(label, { exact: true }).filter({ visible: true }).last().click();
const follow =
  (link: string): Step =>
  (page) =>
    page.evaluate((hash) => void (window.location.hash = hash), `#tavrin/${link}`);

/** Presses for as long as a preview needs to come up. */
const hold =
  (words: string | RegExp): Step =>
  async (page) => {
    await shown(page, words).hover();
    await page.mouse.down();
  };

const escape: Step = async (page) => {
  await page.keyboard.press('Escape');
  await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
};
const collapse: Step = async (page) => {
  await page
    .getByRole('button', { name: /collapse$/ })
    .last()
    .press('Enter');
  await page.getByTestId('widget-scene').waitFor({ state: 'hidden' });
};

/** Waits until the screen that it leaves has gone, whose arrow could be pressed once more. */
const goBack =
  (id: string | RegExp): Step =>
  async (page) => {
    const arrow = await page
      .getByTestId('back-button-icon')
      .filter({ visible: true })
      .last()
      .elementHandle();
    await arrow?.click();
    await arrow?.waitForElementState('hidden');
    await seeId(id)(page);
  };
const inChat = (page: Page, words: string | RegExp) =>
  page.getByTestId('chat-page').frameLocator('iframe').getByText(words);
const pressInChat =
  (words: string | RegExp): Step =>
  (page) =>
    inChat(page, words).click();

const pressInCurves =
  (name: RegExp): Step =>
  (page) =>
    page
      .getByTestId('forward-curve-chart')
      .frameLocator('iframe')
      .getByRole('button', { name })
      .click();

const pressInChart =
  (name: string | RegExp): Step =>
  (page) =>
    page
      .getByTestId('advanced-chart')
      .last()
      .frameLocator('iframe')
      .getByRole('button', { name })
      .last()
      .click();

const toNews: Step[] = [(page) => signIn(page), seeId('news-item')];
const toMenu = [...toNews, pressId('tab-button-menu'), see('Saved Items')];

/**
 * Walks over every screen. A tour begins at the sign-in form; each of its lines names a screen and
 * the steps that lead there from the line above, the last of which waits for its content.
 */
// prettier-ignore
export const tours: Record<string, [screen: string, ...steps: Step[]][]> = {
  'the sign-in': [
    ['the form', seeId('email-input')],
  ],
  'the market on close': [
    ['its orders', ...toNews, follow('landingpage?path=moc'), seeId('market-activity-item')],
    ['its prices', pressId('moc/price'), seeId('plot')],
    ['its positions', pressId('moc/position'), see('Partials')],
    ['a pair', (page) => page.getByLabel(/Sells to/).last().click(), see('Proximity')],
    ['its filter', (page) => page.keyboard.press('Escape'), pressId('MOC-Filter-button-icon'), see('Show Partials')],
  ],
  'the heards': [
    ['their list', ...toNews, follow('landingpage?path=heards'), seeId('heard-item')],
    ['its pause', pressLabel('pause'), see('New Heards Will Appear Here')],
    ['its filter', pressId('heards-filter-button-icon'), see('Key Page')],
  ],
  'the news': [
    ['the first tab', ...toNews],
    ['the infographics', press('Infographics'), seeId('infographics-item')],
    ['the latest news', press('Latest'), seeId('allNews-filter-button')],
    ['the filter', pressId('allNews-filter-button'), see('Reset All')],
    ['its commodities', press('Commodity'), see('Clear All')],
    ['its periods', pressLabel('back'), press('Timeframe'), see('Reset')],
  ],
  'a lost connection': [
    ['its dialog', ...toNews, (page) => page.context().setOffline(true), press('Latest'), seeId('offline-dialog-continue')],
  ],
  'an article': [
    ['its sheet', ...toNews, (page) => openArticle(page, 0), seeId('article-body')],
    ['the lists that save it', escape, (page) => page.getByRole('button', { name: /^bookmark/ }).first().click(), press('Change'), seeId('add-to-new-bookmarks-button')],
  ],
  'a price': [
    ['its summary', ...toNews, follow('priceprofile?symbol=PCA123'), see('Assessed Date')],
    ['its details', pressId('priceProfile/details'), see('Frequency')],
    ['its chart', pressId('priceProfile/chart')],
    ['its rationale', pressId('priceProfile/rationale')],
    ['its menu', follow('priceprofile?symbol=GEG248'), see('Henry Hub'), pressLabel('actions'), see('Add to Watchlist')],
    ['the watchlists', press('Add to Watchlist'), press('Change'), see('Gas and power')],
    ['the name dialog', pressId('add-to-new-watchlist-button'), seeId('input-dialog-textfield')],
  ],
  'the alerts': [
    ['their feed', ...toNews, follow('alertfeed'), see('Today')],
    ['the preview of an entry', hold('Crude Oil Daily'), seeId('report-item-title'), (page) => page.mouse.up()],
    ['its outages', escape, pressId('alertFeed/outages'), seeId('outage-item')],
    ['their list', pressId('manage'), see('LNG desk')],
    ['their filter', pressId('filter-button-icon'), seeId('sheet-panel')],
    ['the sheet of one', escape, (page) => page.getByTestId('edit-button-icon').and(page.getByLabel('LNG desk')).click(), see('Filters Applied')],
    ['its criteria', pressId('filter-edit-button'), see('Edit News Alert Criteria')],
  ],
  'the watchlists': [
    ['a list', ...toNews, pressId('tab-button-watchlist'), see('Dated Brent')],
    ['its editing', pressId('edit-button-icon'), seeId('watchlist-edit')],
    ['the choice of lists', pressId('done'), pressId('dropdown'), see('Gas and power')],
    ['the display options', press('Done'), pressId('actions-icon'), press('Display Options'), see('Compact')],
    ['the picker', (page) => page.keyboard.press('Escape'), pressId('add-to-watchlist-button-icon'), (page) => page.getByPlaceholder('Search for a price').fill('gas'), (page) => page.keyboard.press('Enter'), see('Henry Hub')],
  ],
  'the search': [
    ['its suggestions', ...toNews, pressId('tab-button-search'), (page) => page.getByTestId('search-input').fill('crude'), seeId('autocomplete-details')],
    ['its prices', (page) => page.keyboard.press('Enter'), seeId('Search-filter-button')],
    ['the dialog that saves it', pressLabel('save search'), (page) => page.getByTestId('search-label-input').fill('Mine')],
    ['its news', (page) => page.keyboard.press('Enter'), pressId('search/news'), seeId('search/news-search-alert-button')],
    ['its data sets', pressId('search/analytics'), seeId('analytics-item')],
    ['the recent ones', pressLabel('clear'), seeId('recent-search')],
    ['the saved ones', pressId('saved'), pressId('saved-search-edit-icon'), seeId('saved-search-label')],
    ['subscriber notes', follow('subscriberNotes?keySector=Crude%20Oil'), seeId('subscribers-notes-alert-button')],
  ],
  'the chart': [
    ['its page', ...toNews, follow('advancedcharting'), seeId('ac-watchlist-button-icon')],
    ['the unit of a price', pressInChart(/^Dated Brent/), pressInChart('Currency, unit and shift'), seeId('shiftby')],
    ['its figures', escape, pressLabel('actions'), press('Show Historical Data'), seeId('historical-data-grid')],
    ['its filters', follow('advancedcharting?again'), seeId('ac-watchlist-button-icon'), pressLabel('actions'), press('Search by Filters'), press(/^Price Assessment$/i), see('Market Data Category')],
    ['their values', press('Market Data Category'), pressId('selection-item-Crude Oil')],
    ['the series', press('Done'), (page) => page.getByTestId('filter-list-header').waitFor({ state: 'detached' }), press('Apply'), pressId(/^symbol-PCA123/), pressId(/^symbol-PCX001/)],
    ['a calculation', press('Add Calculation'), see('Shift By')],
    ['its saving', press('Apply and Plot Calculation'), press('Save Calculation'), see('Save Plotted Calculations')],
  ],
  'the forward curves': [
    ['their page', ...toNews, follow('forwardCurvesCharting'), pressInCurves(/^Select As of Date/), see('Chart latest assesment date')],
    ['their calendar', press('Chart specific assesment date'), pressId('period-from'), see('Back')],
    ['their contracts', pressId('sheet-bottom-button'), pressId('forwardCurve/contracts'), seeId('advanced-chart')],
  ],
  'the calculations': [
    ['the saved ones', ...toMenu, press('Saved Calculations'), see('Brent and Dubai basket')],
    ['their editing', pressId('calculation-edit-button-icon'), see('Done')],
    ['a new one', pressId('tab-button-search'), pressId('search/prices'), (page) => page.getByTestId('search-input').fill('brent'), (page) => page.keyboard.press('Enter'), seeId('Search-filter-button'), pressId('analytics-template-context-menu-button-icon'), press('New Calculation'), see('Reset')],
  ],
  'the menu': [
    ['its first page', ...toMenu],
    ['the choice of tabs', pressId('customize'), seeId('done')],
    ['the markets', pressId('done'), pressId(/^commodity-markets-menu-button/), see('Oil')],
    ['a market', press('Oil'), see('Data & Analytics')],
    ['the periodic table', press('Periodic Table of Oil'), (page) => page.frameLocator('iframe[title="Periodic table"]').getByText('Murban').waitFor()],
    ['the data of a market', goBack('Oil-heading'), press('Data & Analytics'), see('Refinery Outages')],
    ['the outages', press('Refinery Outages'), (page) => page.getByTestId('quicksight-dashboard').frameLocator('iframe').getByText('Units that are down').waitFor()],
    ['the spotlights', follow('spotlights?keySector=Crude%20Oil'), see('Spotlights')],
  ],
  'a topic page': [
    ['its prices', ...toNews, follow('topic?serviceline=Crude%20Oil&topic=Dubai'), seeId('add-to-chart-button-icon')],
    ['the choice for its chart', pressId('add-to-chart-button-icon'), see('3 Symbols Selected')],
    ['the notes of its table', pressId('selector-header-cancel'), (page) => page.setViewportSize({ width: 844, height: 390 }), pressId('Info-button-icon'), seeId('sheet-panel')],
  ],
  'the research': [
    ['its reports', ...toNews, follow('analyticsResearch?keySector=LNG'), seeId('report-item')],
    ['its events', pressId('Events'), seeId('event-item')],
    ['a dashboard', follow('bookmarks'), pressId('bookmark/dashboards'), press('LNG Monitor'), seeId('powerbi-report')],
  ],
  'the map': [
    ['its buttons', ...toMenu, press('Map Viewer'), seeId('Layers-button')],
    ['the layers', pressId('Layers-button'), press('Chemicals'), press('Steam Crackers'), see('1 Layers Selected')],
    ['the legends', pressId('Apply-btn'), pressId('Legend-button'), press('Steam Crackers'), (page) => page.getByRole('slider').waitFor()],
  ],
  'an analytics template': [
    ['its rows', ...toNews, follow('analytics/time-series?sector=Crude%20Oil&datatype=Supply'), seeId('Add-chart-button-icon')],
    ['the details', (page) => page.getByTestId('analytic-template-data-item').first().click(), see('Chart this symbol')],
    ['the choice of series', pressId('close-button-icon'), pressId('Add-chart-button-icon'), seeId('select-symbol-to-chart')],
    ['the filters', pressId('selector-header-cancel'), pressId('Filter-button-icon'), see('Reset All')],
    ['the seasons', pressId('close-button-icon'), follow('analytics/time-series?sector=Crude%20Oil&key=doe'), see('EIA Weekly Petroleum Data'), pressId('chart-button'), see('5 year Max')],
  ],
  'the reports': [
    ['the market reports', ...toMenu, pressId(/^reports-menu-button/), seeId('report-item')],
    ['the upstream documents', pressId('upstreamDocuments'), see(/^Well Log$/i)],
    ['a document', pressId('marketReports'), press('Crude Oil Daily'), seeId('pdf-document')],
    ['its issues', escape, (page) => page.getByTestId('report-item-context-button-icon').first().click(), press('View Archives'), seeId('report-item')],
    ['those of a sector', follow('rptsSearch?keySector=Crude%20Oil'), seeId('report-item')],
    ['its profiles', follow('profiles?keySector=Crude%20Oil'), seeId('report-item')],
  ],
  'the workspace': [
    ['the cards', ...toMenu, pressId(/^workspace-menu-button/), seeId('workspace-card')],
    ['the list of its widgets', pressId('more-menu'), seeId('Exit-menu')],
    ['a widget in full', pressId('Watchlists (1)-menu'), seeId('carousel_item')],
    ['its actions', pressLabel('actions'), press('Custom Range'), see('Remove Widget')],
  ],
  'the menus of a workspace': [
    ['its pages', ...toNews, follow('workspace'), seeId('workspace-card'), pressId('Open-menu'), see('Market on close')],
    ['the kinds of widgets', press('Market on close'), seeId('expand-Window'), pressId('Widget-menu'), see('Add Widgets')],
    ['its saving', pressId('add-widget-item-All Reports'), pressId('Save-menu'), see('Save Workspace')],
    ['the names', pressId('save-button'), see('Workspace updated'), pressId('Manage-menu'), seeId('workspace-edit')],
  ],
  'the widgets for reading': [
    ['written content', ...toNews, follow('workspace'), pressId('expand-Headlines'), seeId('writtenContent-filter-button')],
    ['its filter', pressId('writtenContent-filter-button'), seeId('filter-item-period')],
    ['its period', pressId('filter-item-period'), press('Custom Date'), seeId('period-from')],
  ],
  'the other widgets': [
    ['a snapshot', ...toNews, follow('workspace'), pressId('expand-Benchmark'), seeId('price-profile-chart-summary')],
    ['its columns', pressLabel('select columns'), see('Select Columns')],
    ['the orders', escape, collapse, pressId('Open-menu'), press('Market on close'), pressId('expand-Window'), seeId('heards-filter-button')],
    ['the positions', collapse, pressId('expand-Positions'), seeId('moc-filter-button')],
    ['the prices', collapse, pressId('expand-Convergence'), seeId('heards-filter-button')],
  ],
  'the analytics widgets': [
    ['their cards', ...toMenu, pressId(/^workspace-menu-button/), seeId('workspace-card'), pressId('Open-menu'), press('Fundamentals'), seeId('expand-Balances')],
    ['the data sets', pressId('expand-Balances'), seeId('options-button-0-icon')],
    ['the options', pressId('options-button-0-icon'), see('Views Conversion')],
  ],
  'the upstream data': [
    ['the query', ...toMenu, pressId(/^data-query-button/), see('Data Set')],
    ['the data sets', press('Data Set'), press('Rig Activity')],
    ['the summary', press('Done'), pressId('summary'), seeId('upstream-summary')],
    ['the grid', pressId('grid'), seeId('upstream-data-item')],
    ['a row', (page) => page.getByTestId('upstream-data-item').first().click(), seeId('upstream-details-page')],
  ],
  'the settings': [
    ['the first page', ...toMenu, pressId(/^settings-menu-button/), seeId('item-sign-out')],
    ['the account', pressId('item-account'), seeId('item-timeZone')],
    ['its languages', pressId('item-language'), seeId('item-a-Spanish')],
    ['the appearance', goBack('item-timeZone'), goBack('item-appearance'), pressId('item-appearance'), seeId('item-a-dark')],
    ['the support', goBack('item-appearance'), goBack(/^support-menu-button/), pressId(/^support-menu-button/), seeId('item-livechat')],
    ['a web page', pressId('item-privacy-policy'), seeId('web-sheet-page')],
  ],
  'the chat': [
    ['its disclaimer', ...toMenu, pressId(/^chat-ai-menu-button/), seeId('accept')],
    ['its sectors', pressId('accept'), seeId('sector-LNG')],
    ['an answer', pressId('sector-LNG'), pressInChat(/price of/), (page) => inChat(page, 'Not helpful').waitFor()],
    ['the feedback', pressInChat('Not helpful'), seeId('submitFeedback')],
  ],
  'the saved items': [
    ['the articles', ...toMenu, press('Saved Items'), seeId('dropDownPicker')],
    ['the choice of lists', pressId('dropDownPicker'), (page) => page.getByRole('listbox').waitFor()],
    ['the pages', (page) => page.getByRole('option').first().click(), press(/^Pages$/i)],
    ['the reports', pressId('bookmarks/reports'), seeId('report-name')],
    ['the searches', pressId('bookmark/searches'), seeId('search-name')],
    ['their editing', pressId(/^bookmark-edit-button/), see('Done')],
  ],
};
