import { agriculture } from '../markets/agriculture';
import { crudeOil } from '../markets/crudeOil';
import type { Benchmark, Market } from '../markets/market';
import { naturalGas } from '../markets/naturalGas';
import { power } from '../markets/power';
import { refinedProducts } from '../markets/refinedProducts';
import { createRandom } from '../random';
import type { Desk } from './calendar';
import { priceBooks } from './catalogue';
import type { ListedPrice } from './listSymbols';
import { walkHome } from './walk';

/** Exactly 0.00 since the last assessment, and now and then before it. */
const crossZero = () => walkHome('around zero', { volatility: 0.06, halfLife: 20 });

/** Much sun makes it negative on the last day, and on some of the others. */
function fallBelowZero() {
  const random = createRandom('sun');
  return walkHome('demand at noon', { volatility: 0.06, halfLife: 30 }).map((distance, place) => {
    const sun = place === 0 ? 1 : random.next();
    return 41.2 * (1 + distance) - 62.55 * sun ** 6;
  });
}

/** Changes by two ten-thousandths or a few times that. */
const moveByLastDigits = () =>
  walkHome('premium', { volatility: 0.9, halfLife: 12 }).map((distance) =>
    Math.max(0.0008, 0.0066 + 0.0002 * Math.round(distance)),
  );

/** Until the last September that is over. */
function endInSeptember(day: number, now: number) {
  const date = new Date(now);
  const year = date.getUTCFullYear() - (date.getUTCMonth() < 9 ? 1 : 0);
  return day < Date.UTC(year, 9);
}

/** Not in the three months that ended three months ago. */
function pause(day: number, now: number) {
  const date = new Date(now);
  const startOf = (monthsAgo: number) =>
    Date.UTC(date.getUTCFullYear(), date.getUTCMonth() - monthsAgo);
  return day < startOf(6) || day >= startOf(3);
}

type UntidyPrice = Benchmark &
  Pick<ListedPrice, 'region' | 'isAssessedOn' | 'listValues' | 'isStill'> & {
    market: Market;
    desk: Desk;
    isWeekly?: boolean;
  };

/**
 * What a real market has and the catalogue lacks. Each price is here for the sake of screens that
 * take figures for positive, days for recent or names for short and plain, so leave it as odd as it
 * is.
 */
const untidyPrices: UntidyPrice[] = [
  // Exactly zero today, also while the others tick. Its percentages have little to count from.
  {
    symbol: 'PCA290',
    name: 'Ekofisk differential to Dated',
    unit: '$/b',
    level: 0.4,
    decimals: 2,
    market: crudeOil,
    region: 'Norway',
    desk: 'UK',
    listValues: crossZero,
    isStill: true,
  },
  // A gap of three months in every chart, and an accent and an apostrophe in the name.
  {
    symbol: 'PCA291',
    name: "Baobab FOB Côte d'Ivoire",
    unit: '$/b',
    level: 77.6,
    decimals: 2,
    market: crudeOil,
    region: 'Africa',
    desk: 'UK',
    isAssessedOn: pause,
  },
  // Ended: its last day is months ago beside neighbours of today. Brackets mean something in queries.
  {
    symbol: 'PCA292',
    name: 'Mesa Sour FOB Houston (discontinued)',
    unit: '$/b',
    level: 73.3,
    decimals: 2,
    market: crudeOil,
    region: 'United States',
    desk: 'US',
    isAssessedOn: endInSeptember,
    isStill: true,
  },
  // Negative today, so that a rise can bring it nearer to zero.
  {
    symbol: 'EPW290',
    name: 'Spanish solar hours day-ahead',
    unit: 'Eur/MWh',
    level: 41.2,
    decimals: 2,
    market: power,
    region: 'Spain',
    desk: 'UK',
    listValues: fallBelowZero,
  },
  // Two decimals would make it 0.01 and its changes 0.00. "&" and the comma part values elsewhere.
  {
    symbol: 'GEG290',
    name: 'Certified gas premium, Appalachia & Permian',
    unit: '$/MMBtu',
    level: 0.0066,
    decimals: 4,
    market: naturalGas,
    region: 'United States',
    desk: 'US',
    listValues: moveByLastDigits,
  },
  // Assessed on Thursdays, in a market that is otherwise assessed daily.
  {
    symbol: 'AGR290',
    name: "Brewer's barley FOB Rouen",
    unit: 'Eur/mt',
    level: 247,
    decimals: 2,
    market: agriculture,
    region: 'France',
    desk: 'UK',
    isWeekly: true,
    isStill: true,
  },
  // A name of 70 letters.
  {
    symbol: 'PPE290',
    name: 'Heating oil 50 ppm, winter grade, barge delivered Basel and Strasbourg',
    unit: '$/mt',
    level: 731,
    decimals: 2,
    market: refinedProducts,
    region: 'France',
    desk: 'UK',
  },
];

export const listUntidyPrices = (): ListedPrice[] =>
  untidyPrices.map(({ isWeekly, ...price }) => {
    const book = priceBooks[price.market.sector];
    if (!book) throw new Error(`Nothing else is priced in ${price.market.sector}`);
    return {
      ...price,
      book: isWeekly ? { ...book, isWeekly } : book,
      goods: price.name,
      commodity: price.market.commodity,
      terms: '',
      isBenchmark: false,
      historyCode: 'OK',
      isUntidy: true,
    };
  });
