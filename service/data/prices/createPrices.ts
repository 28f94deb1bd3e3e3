import type { Entry } from '../search/entry';
import { toSearchText } from '../search/query';
import { commodityTree, geographyTree, withAllAbove } from '../trees';
import { type Desk, desks, listSessions, type Session } from './calendar';
import { priceBooks } from './catalogue';
import { hasEarlierYears, makeEarlierYears } from './earlierYears';
import { getLastFlowDay, listGasHubs } from './gasHubs';
import { type ListedPrice, listSymbols } from './listSymbols';
import { listUntidyPrices } from './untidyPrices';
import { walk, walkHome } from './walk';

/** A price of one day, rounded as it is published. */
export type Assessment = {
  /** Midnight UTC. */
  day: number;
  value: number;
  /** The time of publication, if the service was running then. */
  published?: number;
  /** Kept from then on, since they only widen during a day; of other days they are calculated. */
  trades?: Trades;
};

/** The first, the highest and the lowest trade of a day. */
export type Trades = Record<'open' | 'high' | 'low', number>;

export type Price = Entry &
  ListedPrice & {
    /** Calculated when first read, oldest first. */
    readonly history: readonly Assessment[];
  };

const currencies: Record<string, string> = {
  $: 'USD',
  Eur: 'EUR',
  p: 'GBp',
  c: 'USc',
  R: 'BRL',
};
const measures: Record<string, string> = { b: 'BBL', 'cu m': 'CBM' };

export function readUnit(unit: string) {
  const [currency = '', measure = ''] = unit.split('/');
  return {
    Currency: currencies[currency] ?? currency,
    UOM: measures[measure] ?? measure.toUpperCase(),
  };
}

const { exp } = Math;

const round = (value: number, decimals: number) => +value.toFixed(decimals);

export function getContractType({ name }: Price) {
  if (/swap|Mo\d/.test(name)) return 'Swap';
  return /month|quarter|season|year|Dec$/.test(name) ? 'Forward' : 'Spot';
}

export const getShippingTerms = ({ terms }: Price) =>
  /^(FOB|CIF|CFR|DES|DDP|EXW)\b/.exec(terms)?.[0] ?? '';

/** What people outside the trade call its goods. */
const everydayNames: readonly [goods: RegExp, name: string][] = [
  [/\bjet\b/i, 'jet fuel'],
  [/gasoil|ULSD/i, 'diesel'],
  [/gasoline/i, 'petrol'],
];

const getEverydayNames = (goods: string) =>
  everydayNames.flatMap(([pattern, name]) => (pattern.test(goods) ? [name] : []));

/** The fields by which prices are searched. */
const fields: Record<string, (price: Price) => Iterable<string>> = {
  code: ({ symbol }) => [symbol],
  commodity: ({ commodity }) => withAllAbove(commodityTree, [commodity]),
  geography: ({ region }) => withAllAbove(geographyTree, [region]),
  delivery_region: ({ region }) => [region],
  sector: ({ market }) => [market.sector],
  serviceline: ({ market }) => [market.serviceLine],
  market_data_category: ({ market }) => [market.sector],
  benchmark: ({ isBenchmark }) => [isBenchmark ? 'Yes' : 'No'],
  contract_type: (price) => [getContractType(price)],
  shipping_terms: (price) => [getShippingTerms(price)].filter(Boolean),
  currency: ({ unit }) => [readUnit(unit).Currency],
  uom: ({ unit }) => [readUnit(unit).UOM],
  assessment_frequency: ({ book }) => [book.isWeekly ? 'Weekly' : 'Daily (weekday)'],
};

/** All price symbols with the prices of six years or more, which move as their markets do. */
export function createPrices(seedScale: number, now: number): Price[] {
  const walks = new Map<string, number[]>();
  const remember = (key: string, make: () => number[]) => {
    const known = walks.get(key) ?? make();
    walks.set(key, known);
    return known;
  };

  const calendars = new Map<string, Session[]>();
  const getSessions = (desk: Desk, isWeekly = false) => {
    const key = `${desk} ${isWeekly}`;
    const known = calendars.get(key) ?? listSessions(desk, now, isWeekly);
    calendars.set(key, known);
    return known;
  };

  /** The moves that all prices of a market share. */
  const walkMarket = (sector: string): number[] =>
    remember(`market ${sector}`, () => {
      const book = priceBooks[sector];
      if (!book) throw new Error(`No prices are listed for ${sector}`);
      const own = walkHome(`market ${sector}`, book);
      if (!book.follows) return own;
      const leader = walkMarket(book.follows);
      return own.map((distance, age) => 0.7 * distance + 0.6 * (leader[age] ?? 0));
    });

  function makeHistory(price: ListedPrice): Assessment[] {
    const { symbol, level, decimals, market, book, goods, desk, isDatedByFlow } = price;
    const { isAssessedOn = () => true, listValues } = price;
    const sessions = getSessions(desk, book.isWeekly).filter(({ day }) => isAssessedOn(day, now));
    if (listValues) {
      const values = listValues().slice(0, sessions.length).reverse();
      return sessions.map(({ day }, index) => ({
        day,
        value: round(values[index] ?? 0, decimals),
      }));
    }

    const { volatility } = book;
    const common = walkMarket(market.sector);
    const ofGoods = remember(`goods ${market.sector} ${goods}`, () =>
      walkHome(`goods ${market.sector} ${goods}`, { volatility: 0.3 * volatility, halfLife: 90 }),
    );
    const own = walk(`price ${symbol}`, { volatility: 0.12 * volatility, halfLife: 15 });
    const history = sessions.map(({ day, age }) => {
      const distance = (common[age] ?? 0) + (ofGoods[age] ?? 0) + (own[age] ?? 0);
      const value = round(level * exp(distance), decimals);
      return { day: isDatedByFlow ? getLastFlowDay(day) : day, value };
    });
    return hasEarlierYears(price)
      ? [...makeEarlierYears(price, history, now), ...history]
      : history;
  }

  return [...listSymbols(seedScale), ...listGasHubs(), ...listUntidyPrices()].map((one) => {
    let history: Assessment[] | undefined;
    const price: Price = {
      ...one,
      time: now,
      text: toSearchText(
        [
          one.symbol,
          one.name,
          one.commodity,
          one.region,
          one.market.sector,
          ...getEverydayNames(one.name),
        ].join(' '),
      ),
      values: (field) => fields[field.toLowerCase()]?.(price) ?? [],
      get history() {
        return (history ??= makeHistory(one));
      },
    };
    return price;
  });
}

/** The time of day and the place of the assessment, such as "16:30 UK". */
export const getTimestamp = ({ desk }: ListedPrice) => `${desks[desk].time} ${desk}`;
