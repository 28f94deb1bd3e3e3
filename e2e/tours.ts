import { MAIN_ROUTES, Overlays } from '@/hub/names';

import { openArticle, signIn } from './harness';
import {
  beginning,
  closeDialog,
  collapse,
  compareInChart,
  escape,
  follow,
  gone,
  goBack,
  hold,
  inChat,
  newestDay,
  openHeaderMenu,
  press,
  pressId,
  pressInChart,
  pressInChat,
  pressInCurves,
  pressLabel,
  see,
  seeId,
  worded,
  turn,
  type Step,
} from './steps';
import { untilSheetRests } from './waits';

const toNews: Step[] = [signIn, seeId('news-item')];
const toMenu = [...toNews, pressId('tab-button-menu'), see('Saved Items')];

/**
 * The tours visit every screen. Each begins at the sign-in form; each of its lines names a screen
 * and the steps that lead there from the line above, the last of which waits for its content.
 */
// prettier-ignore
export const tours: Record<string, [screen: string, ...steps: Step[]][]> = {
  'the market activity': [
    ['its orders', ...toNews, follow('landingpage?path=moc'), seeId('market-activity-item')],
    ['its prices', turn('moc/price'), seeId('plot')],
    ['its positions', turn('moc/position'), see('Partials')],
    ['a pair', (page) => page.getByLabel(/Sells to|Vende a/).last().click(), see('Proximity')],
    ['its filter', (page) => page.keyboard.press('Escape'), pressId('MOC-Filter-button-icon'), see('Show Partials')],
    ['its positions over some days', pressId('filter-item-cumulative'), press('Apply'), gone('sheet-panel'), (page) => page.getByLabel(/Sells to|Vende a/).last().waitFor()],
    ['the heards', follow('landingpage?path=heards'), seeId('heard-item')],
    ['their pause', pressLabel('pause'), see('New Heards Will Appear Here')],
    ['their filter', pressId('heards-filter-button-icon'), see('Key Page')],
  ],
  'the news': [
    ['the sign-in', seeId('email-input')],
    ['the first tab', ...toNews],
    ['the infographics', press('Infographics'), seeId('infographics-item')],
    ['the latest news', press('Latest'), seeId('allNews-filter-button')],
    ['the filter', pressId('allNews-filter-button'), see('Reset All')],
    ['its commodities', press('Commodity'), see('Clear All')],
    ['its periods', pressLabel('back'), press('Timeframe'), see('Reset')],
  ],
  'an article': [
    ['its sheet', ...toNews, (page) => openArticle(page, 0), seeId('article-body')],
    ['the lists that save it', escape, (page) => page.getByRole('button', { name: /^bookmark/ }).first().click(), press('Change'), seeId('add-to-new-bookmarks-button')],
    ['a lost connection', escape, (page) => page.context().setOffline(true), press('Latest'), seeId('offline-dialog-continue')],
  ],
  'a price': [
    ['its summary', ...toNews, follow('priceprofile?symbol=PCA123'), see('Assessed Date')],
    ['its details', turn('priceProfile/details'), see('Frequency')],
    ['its chart', turn('priceProfile/chart')],
    ['its rationale', turn('priceProfile/rationale')],
    ['its menu', follow('priceprofile?symbol=GEG248'), see('Henry Hub'), pressLabel('actions'), see('Add to Watchlist')],
    ['the watchlists', press('Add to Watchlist'), press('Change'), see('Gas and power')],
    ['the name dialog', pressId('add-to-new-watchlist-button'), seeId('input-dialog-textfield')],
  ],
  'the alerts': [
    ['their feed', ...toNews, follow('alertfeed'), see(newestDay)],
    ['the preview of an entry', turn('alertFeed/reports'), hold('Chemicals Daily'), seeId('report-item-title'), (page) => page.mouse.up()],
    ['its outages', escape, gone('preview-card'), turn('alertFeed/outages'), seeId('outage-item')],
    ['their list', pressId('manage'), see('LNG desk')],
    ['their filter', pressId('filter-button-icon'), seeId('sheet-panel')],
    ['the sheet of one', escape, (page) => page.getByTestId('edit-button-icon').and(page.getByLabel('LNG desk')).click(), see('Filters Applied')],
    ['its criteria', pressId('filter-edit-button'), see('Edit News Alert Criteria')],
  ],
  'an alert in two languages': [
    ['their choice', (page) => signIn(page, 'spanish@example.com'), seeId('news-item'), pressId('tab-button-search'), (page) => page.getByTestId('search-input').fill('crude'), (page) => page.keyboard.press('Enter'), turn('search/news'), pressId('search/news-search-alert-button'), press(/^(Manage|Administrar)$/i), pressId('language-button'), seeId('language-back')],
  ],
  'the watchlists': [
    ['a list', ...toNews, pressId('tab-button-watchlist'), see('Dated Brent')],
    ['its editing', pressId('edit-button-icon'), seeId('watchlist-edit')],
    ['the choice of lists', pressId('done'), pressId('dropdown'), see('Gas and power')],
    ['the display options', press('Done'), pressId('actions-icon'), press('Display Options'), see('Compact')],
    ['the picker', (page) => page.keyboard.press('Escape'), pressId('add-to-watchlist-button-icon'), (page) => page.getByPlaceholder(worded('Search for a price')).fill('gas'), (page) => page.keyboard.press('Enter'), see('Henry Hub')],
  ],
  'the search': [
    ['its suggestions', ...toNews, pressId('tab-button-search'), (page) => page.getByTestId('search-input').fill('crude'), seeId('autocomplete-details')],
    ['its prices', (page) => page.getByTestId('search-input').press('Enter'), seeId('Search-filter-button')],
    ['the dialog that saves it', pressLabel('save search'), (page) => page.getByTestId('search-label-input').fill('Mine')],
    ['its news', (page) => page.getByTestId('search-label-input').press('Enter'), turn('search/news'), seeId('search/news-search-alert-button')],
    ['the word on its two kinds', turn('search/commentary'), pressId('enhanced-search-info-icon'), seeId('sheet-panel')],
    ['its data sets', escape, turn('search/analytics'), seeId('analytics-item')],
    ['the recent ones', pressLabel('clear'), seeId('recent-search')],
    ['the saved ones', pressId('saved'), pressId('saved-search-edit-icon'), seeId('saved-search-label')],
    ['subscriber notes', follow('subscriberNotes?keySector=Crude%20Oil'), seeId('subscribers-notes-alert-button')],
  ],
  'the chart': [
    ['its page', ...toNews, follow('advancedcharting'), seeId('ac-watchlist-button-icon')],
    ['the unit of a price', pressInChart(/^Dated Brent/), pressInChart('Currency, unit and shift'), seeId('shiftby')],
    ['its figures', escape, pressLabel('actions'), press('Show Historical Data'), seeId('historical-data-grid')],
    ['its filters', follow('advancedcharting?again'), seeId('ac-watchlist-button-icon'), pressLabel('actions'), press('Search by Filters'), untilSheetRests, press(/^(Price Assessment|Evaluación de precios)$/i), see('Market Data Category')],
    ['their values', press('Market Data Category'), pressId('selection-item-Crude Oil')],
    ['the series', press('Done'), (page) => page.getByTestId('filter-list-header').waitFor({ state: 'detached' }), press('Apply'), pressId(/^symbol-PCA123/), pressId(/^symbol-PCX001/)],
    ['a calculation', press('Add Calculation'), see('Shift By')],
    ['its saving', press('Apply and Plot Calculation'), press('Save Calculation'), see('Save Plotted Calculations')],
  ],
  'the calculations': [
    ['the saved ones', ...toMenu, press('Saved Calculations'), see('Brent and Dubai basket')],
    ['their editing', pressId('calculation-edit-button-icon'), see('Done')],
    ['a new one', pressId('tab-button-search'), turn('search/prices'), (page) => page.getByTestId('search-input').fill('brent'), (page) => page.keyboard.press('Enter'), seeId('Search-filter-button'), pressId('analytics-template-context-menu-button-icon'), press('New Calculation'), see('Reset')],
    ['the forward curves', follow('forwardCurvesCharting'), pressInCurves(beginning('Select As of Date')), see('Chart latest assesment date')],
    ['their calendar', press('Chart specific assesment date'), pressId('period-from'), see('Back')],
    ['their contracts', pressId('sheet-bottom-button'), turn('forwardCurve/contracts'), seeId('advanced-chart')],
    ['their figures', turn('forwardCurve/forwardCurves'), pressLabel('actions'), press('Show Curve Data'), seeId('historical-data-grid')],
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
  'the research': [
    ['its reports', ...toNews, follow('analyticsResearch?keySector=LNG'), seeId('report-item')],
    ['its events', pressId('Events'), seeId('event-item')],
    ['the saved page', pressId('bookmark-button-icon'), follow('bookmarks'), pressId('page-name'), seeId('report-item'), goBack('page-name')],
    ['a dashboard', follow('bookmarks?again'), turn('bookmark/dashboards'), press('LNG Monitor'), seeId('powerbi-report')],
    ['the client events', follow('clientEvents?keySector=LNG'), seeId('clientEventsNews-filter-button-icon')],
    ['a topic page', follow('topic?serviceline=Crude%20Oil&topic=Dubai'), seeId('add-to-chart-button-icon')],
    ['the choice for its chart', pressId('add-to-chart-button-icon'), see('{{count}} Symbols Selected')],
    ['the notes of its table', pressId('selector-header-cancel'), (page) => page.setViewportSize({ width: 844, height: 390 }), pressId('Info-button-icon'), seeId('sheet-panel')],
  ],
  'the map': [
    ['its buttons', ...toMenu, press('Map Viewer'), seeId('Layers-button')],
    ['the layers', pressId('Layers-button'), press('Chemicals'), press('Steam Crackers'), see('1 Layer Selected')],
    ['the legends', press('Apply'), pressId('Legend-button'), press('Steam Crackers'), (page) => page.getByRole('slider').waitFor()],
    ['the base maps', escape, pressId(/^ac-context-menu-button/), press('Base Map'), see('World Imagery')],
    ['the search', escape, pressId('search-button'), (page) => page.getByPlaceholder(worded('Search Map')).waitFor()],
  ],
  'an analytics template': [
    ['its rows', ...toNews, follow('analytics/time-series?sector=Crude%20Oil&datatype=Supply'), seeId('Add-chart-button-icon')],
    ['the details', (page) => page.getByTestId('analytic-template-data-item').first().click(), see('Chart this symbol')],
    ['the choice of series', pressId('close-button-icon'), pressId('Add-chart-button-icon'), seeId('select-symbol-to-chart')],
    ['the filters', pressId('selector-header-cancel'), pressId('Filter-button-icon'), see('Reset All')],
    ['the seasons', pressId('close-button-icon'), follow('analytics/time-series?sector=Crude%20Oil&key=doe'), see('EIA Weekly Petroleum Data'), press('Chart'), see('5 year Max')],
    ['a forecast in another unit', follow('analytics/time-series?sector=Crude%20Oil&datatype=Price%20Forecast'), see('Dated Brent'), openHeaderMenu, press('Options'), seeId('sheet-panel')],
    ['a calculation', escape, follow('analytics/time-series?sector=Crude%20Oil&datatype=Demand'), openHeaderMenu, press('New Calculation'), see('Reset')],
  ],
  'the flows and owners of oil': [
    ['the trade flows', ...toNews, follow('analytics/time-series?sector=Crude%20Oil&datatype=Flow%20Volume'), see('Net Imports')],
    ['their nine regions', press('Chart'), seeId('plot')],
    ['the owners', follow('analytics/time-series?sector=Crude%20Oil&datatype=Production%20Ownership'), see('Italy')],
    ['their names', pressId('Filter-button-icon'), press('Company Name'), see(/^O'Hara/)],
  ],
  'the reports': [
    ['the market reports', ...toMenu, pressId(/^reports-menu-button/), seeId('report-item')],
    ['the upstream documents', pressId('upstreamDocuments'), see(/^Well Log$/i)],
    ['a document', pressId('marketReports'), press('Crude Oil Daily'), seeId('pdf-document')],
    ['its issues', escape, (page) => page.getByTestId('report-item-context-button-icon').first().click(), press('View Archives'), seeId('report-item')],
    ['those of a sector', follow('rptsSearch?keySector=Crude%20Oil'), seeId('report-item')],
    ['its profiles', follow('profiles?keySector=Crude%20Oil'), seeId('report-item')],
    ['those of all sectors', follow('rptsSearch'), seeId('report-item')],
  ],
  'the workspace': [
    ['the cards', ...toMenu, pressId(/^workspace-menu-button/), seeId('workspace-card')],
    ['the list of its widgets', pressId('more-menu'), seeId('Exit-menu')],
    ['a widget in full', pressId('Watchlists (1)-menu'), seeId('carousel_item')],
    ['its actions', pressLabel('actions'), press('Custom Range'), see('Remove Widget')],
    ['the prices of a new list', escape, pressLabel('add to new watchlist'), (page) => page.getByTestId('sheet-panel').locator('input').fill('Henry Hub'), (page) => page.keyboard.press('Enter'), see('Henry Hub')],
    ['its name', (page) => page.getByTestId('sheet-panel').getByRole('checkbox').first().click(), (page) => page.getByRole('button', { name: /^(next|siguiente)$/i }).last().press('Enter'), (page) => page.getByPlaceholder(worded('Watchlist Name')).waitFor()],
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
    ['the heards of a table', pressId('close-button-icon'), collapse, pressId('expand-Bids and offers'), pressId('heards-filter-button-icon'), seeId('filter-item-Market')],
  ],
  'the other widgets': [
    ['a snapshot', ...toNews, follow('workspace'), pressId('expand-Benchmark'), seeId('price-profile-chart-summary')],
    ['its columns', pressLabel('select columns'), see('Select Columns')],
    ['the orders', escape, collapse, pressId('Open-menu'), press('Market on close'), pressId('expand-Window'), seeId('heards-filter-button')],
    ['the positions', collapse, pressId('expand-Positions'), seeId('moc-filter-button')],
    ['the prices', collapse, pressId('expand-Convergence'), seeId('heards-filter-button')],
  ],
  'the chart of a workspace': [
    ['its four prices', ...toNews, follow('workspace'), pressId('expand-Dated Brent'), compareInChart('Copper'), compareInChart('Aluminum')],
    ['its card', collapse, seeId('expand-Dated Brent')],
  ],
  'the analytics widgets': [
    ['their cards', ...toMenu, pressId(/^workspace-menu-button/), seeId('workspace-card'), pressId('Open-menu'), press('Fundamentals'), seeId('expand-Balances')],
    ['the data sets', pressId('expand-Balances'), seeId('options-button-0-icon')],
    ['the saved calculations', pressLabel('actions'), press('Saved Calculations'), seeId('sheet-panel')],
    ['the options', escape, pressId('options-button-0-icon'), see('Views Conversion')],
    ['an outlook with gaps', escape, gone('sheet-panel'), press('Crude Oil Outlook'), seeId('analytics-data-filter-button-icon')],
    ['the outages', pressId('back-button-icon'), press('Outages'), seeId('analytics-data-filter-button-icon')],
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
    ['its time zones', goBack('item-timeZone'), pressId('item-timeZone'), see(/London/)],
    ['its formats', goBack('item-timeZone'), pressId('item-dateNumberFormat'), see(/Spain|España/)],
    ['the appearance', goBack('item-timeZone'), goBack('item-appearance'), pressId('item-appearance'), seeId('item-a-dark')],
    ['the language of the app', goBack('item-appearance'), pressId('item-default-language'), see(/Spanish|Español/)],
    ['the support', goBack('item-appearance'), goBack(/^support-menu-button/), pressId(/^support-menu-button/), seeId('item-livechat')],
    ['a web page', pressId('item-privacy-policy'), seeId('web-sheet-page')],
  ],
  'the chat': [
    ['its disclaimer', ...toMenu, pressId(/^chat-ai-menu-button/), seeId('accept')],
    ['its sectors', pressId('accept'), seeId('sector-LNG')],
    ['an answer', pressId('sector-LNG'), pressInChat(/price of/), (page) => inChat(page, 'Not helpful').waitFor()],
    ['the feedback', pressInChat('Not helpful'), seeId('submitFeedback')],
    ['the methodology', closeDialog, pressInChat('How this price is assessed'), seeId('methodology-page')],
    ['its end', closeDialog, closeDialog, seeId('btn-close')],
  ],
  'the saved items': [
    ['the articles', ...toMenu, press('Saved Items'), seeId('dropDownPicker')],
    ['the choice of lists', pressId('dropDownPicker'), (page) => page.getByRole('listbox').waitFor()],
    ['the pages', (page) => page.getByRole('option').first().click(), turn('bookmarks/pages')],
    ['the reports', turn('bookmarks/reports'), seeId('report-name')],
    ['the searches', turn('bookmark/searches'), seeId('search-name')],
    ['their editing', pressId(/^bookmark-edit-button/), see('Done')],
  ],
};

/** Tours of what only tablets have. */
// prettier-ignore
export const tabletTours: typeof tours = {
  'the market on close on a tablet': [
    ['its options', ...toNews, follow('landingpage?path=moc'), seeId('market-activity-item'), pressId('moc-options-icon'), seeId('sheet-panel')],
  ],
};

/** Screens and overlays that the tours leave out, with the reason. */
export const unopened: Record<string, string> = {
  [MAIN_ROUTES.AlertItemsEditor]: 'nothing leads there',
  [MAIN_ROUTES.NewsDetailsSinglePage]: 'nothing leads there',
  [MAIN_ROUTES.StartScreenSettings]: 'nothing leads there',
  [Overlays.ContextMenu]: 'nothing leads there',
  [Overlays.TermsAndConditions]: 'nothing leads there',
  [MAIN_ROUTES.ChangePassword]: 'a page of the web platform leads there, which the service lacks',
  [MAIN_ROUTES.UpstreamDocument]: 'for readers of documents who may read no reports',
  [Overlays.EnvSwitch]: 'for builds that are not public',
};
