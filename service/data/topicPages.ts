import type { Market } from './markets/market';
import { markets } from './markets/markets';
import { getContractType, type Price } from './prices/createPrices';
import { getHubCodes, hubSeries } from './prices/gasHubs';

const LONGEST_GRID = 60;

const columns = [
  { column: 'Description', title: 'Description', visible: true },
  { column: 'Symbol', title: 'Symbol', visible: true },
  { column: 'Price', title: 'Price', visible: true },
  { column: 'DeltaPrice', title: 'Change', visible: true },
  { column: 'DeltaPercent', title: 'Change %', visible: true },
  { column: 'Currency', title: 'Currency', visible: true },
  { column: 'UOM', title: 'UOM', visible: true },
  { column: 'AssessmentDate', title: 'Assessed', visible: true },
  { column: 'Low', title: 'Low', visible: false },
  { column: 'High', title: 'High', visible: false },
  { column: 'Delivery_Region', title: 'Delivery Region', visible: false },
  { column: 'PublishedDate', title: 'Published', visible: false },
];

const makeGrid = (title: string, name: string, codes: string[], footer: string, header = '') => ({
  title,
  name,
  columns,
  metadata: codes.slice(0, LONGEST_GRID),
  header,
  footer,
  showChart: true,
});

const toSearchTerms = (commodities: string[]) => [
  { Key: 'Commodity', Values: commodities },
  { Key: 'Geography', Values: ['All'] },
];

/** The prices of a topic, by their names. Other topics show the market's benchmarks. */
const subjects = new Map(
  Object.entries({
    'Dated Brent': /^(Dated Brent|Forties|(Oseberg|Ekofisk|Troll) FOB|Ekofisk differential)/,
    Dubai: /^(Dubai|Murban|(Oman|Upper Zakum|Basrah Medium) FOB)/,
    Gasoline: /^Gasoline/,
    Diesel: /^(ULSD|Heating oil)/,
    Gasoil: /^Gasoil/,
    'Jet Fuel': /^Jet/,
    'Fuel Oil': /^Fuel oil/,
    Naphtha: /^Naphtha/,
    TTF: /^TTF|(Germany|France|Italy|Belgium) day-ahead/,
    'Henry Hub': /^(Henry Hub|Waha|Chicago|AECO|Algonquin|Certified gas)/,
    JKM: /^JKM|Japan-Korea/,
    'Day-ahead': /day-ahead/,
    'Iron Ore': /^Iron ore|coking coal/,
    'Hot-Rolled Coil': /^(HRC|Hot-rolled)/,
    Rebar: /^Rebar/,
    Scrap: /^(HMS|Billet|Rebar)/,
    Copper: /^Copper/,
    Aluminum: /^Aluminum/,
    'Battery Metals': /^(Lithium|Nickel)/,
    Wheat: /^Wheat/,
    Corn: /corn/i,
    Fertilizers: /urea/,
    Tankers: /^(VLCC|Suezmax|Aframax|MR)/,
    'Dry Freight': /^Capesize/,
    Bunkers: /^Marine/,
    Olefins: /^(Ethylene|Propylene)/,
    Polymers: /PE film|^PP|^PVC/,
    Methanol: /^Methanol/,
    'Sustainable Aviation Fuel': /^(SAF|HVO|UCO)/,
    Biodiesel: /^(FAME|Rapeseed)/,
    Ethanol: /ethanol/i,
    Feedstocks: /^(UCO|Used cooking oil|Palm oil|Tallow)/,
  }),
);

/** For desks that write about more than the commodity in their name. */
const widerCommodities = new Map([
  ['Steel', ['Steel', 'Iron Ore']],
  ['Metals', ['Metals']],
  ['Agriculture', ['Agriculture']],
]);

const getCodes = (prices: readonly Price[]) => prices.map(({ symbol }) => symbol);

function makeMarketPage(market: Market, topic: string, allPrices: readonly Price[]) {
  const prices = allPrices.filter((price) => price.market === market);
  const benchmarks = prices.filter(({ isBenchmark }) => isBenchmark);
  const subject = subjects.get(topic);
  const own = prices.filter(({ name }) => subject?.test(name));
  const isSpot = (price: Price) => getContractType(price) === 'Spot';
  const rhythm = prices[0]?.book.isWeekly ? 'each Thursday' : 'on each business day';

  const toGrid = (title: string, listed: readonly Price[]) =>
    makeGrid(
      title,
      `${market.sector}: ${topic}: ${title}`,
      getCodes(listed),
      `Prices of ${market.goods} are assessed ${rhythm} at the close of their market. Changes count from the assessment before.`,
    );

  const grids = [
    own.length > 0 ? toGrid(topic, own) : toGrid('Benchmarks', benchmarks),
    toGrid('Spot Assessments', prices.filter(isSpot)),
    toGrid(
      'Swaps & Forwards',
      prices.filter((price) => !isSpot(price)),
    ),
  ];
  return {
    tabs: [{ name: 'Prices', grids: grids.filter(({ metadata }) => metadata.length > 0) }],
    benchmarkSymbols: getCodes(benchmarks),
    searchTerms: toSearchTerms(widerCommodities.get(market.sector) ?? [market.commodity]),
  };
}

function makeAmericasGasPage() {
  const flowing = getHubCodes(hubSeries.flowing);
  const daily = makeGrid(
    'Final',
    'Prices & Data: Daily Prices: Final Daily Prices',
    flowing,
    'Gas that is traded on a Friday flows from Saturday to Monday. "NA" marks a hub without an index for these days.',
    'Volume-weighted averages of next-day trades.',
  );
  const monthly = {
    ...makeGrid(
      'Bidweek',
      'Prices & Data: Monthly Prices: Bidweek Prices',
      getHubCodes(hubSeries.bidweek),
      'Bidweek prices are for even delivery over the coming month.',
    ),
    // Not every table has a column for each date.
    columns: columns.filter(({ column }) => column !== 'PublishedDate'),
  };
  return {
    tabs: [
      { name: 'Daily', grids: [daily] },
      { name: 'Monthly', grids: [monthly] },
    ],
    benchmarkSymbols: flowing.slice(0, 4),
    searchTerms: toSearchTerms(['Natural Gas']),
  };
}

export const AMERICAS_GAS = 'Americas Gas';

/** The contents of a topic's page; empty for an unknown service line. */
export function makeTopicPage(serviceLine: string, topic: string, prices: readonly Price[]) {
  if (serviceLine === AMERICAS_GAS) return makeAmericasGasPage();
  const market = markets.find(({ sector }) => sector === serviceLine);
  return market
    ? makeMarketPage(market, topic, prices)
    : { tabs: [], benchmarkSymbols: [], searchTerms: [] };
}
