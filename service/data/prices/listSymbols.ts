import type { Benchmark, Market } from '../markets/market';
import { markets } from '../markets/markets';
import type { Desk } from './calendar';
import { type PriceBook, priceBooks } from './catalogue';

/** One price of the list, before it has moved. */
export type ListedPrice = Benchmark & {
  market: Market;
  book: PriceBook;
  /** The goods. Prices of the same goods move more alike than others of their market. */
  goods: string;
  commodity: string;
  region: string;
  /** Such as "FOB Rotterdam barge"; empty for most benchmarks. */
  terms: string;
  desk: Desk;
  isBenchmark: boolean;
  /** The service's code for whether the user may see the history. */
  historyCode: HistoryCode;
  /** Dated by the last day of delivery, not by the day of the trade. */
  isDatedByFlow?: boolean;
  /** Only a search for its code finds it. */
  isUnlisted?: boolean;
  /** Its values, the latest first, if they do not follow those of the market. */
  listValues?: () => number[];
  /** Whether it was assessed on a day of its desk; on every one, unless given. */
  isAssessedOn?: (day: number, now: number) => boolean;
  /** Has ended or waits for its next day, so that live trading does not move it. */
  isStill?: boolean;
  /** An exception that nothing but the lists of prices mentions. */
  isUntidy?: boolean;
};

export type HistoryCode = 'OK' | 'SYMBOL-NOT-AUTHORIZED' | 'HISTORY-NOT-AUTHORIZED';

const usualCount = 400;

const asian =
  /China|Japan|Korea|Singapore|Asia|Dubai|Murban|Oman|Zakum|JKM|India\b|Australia|Straits/;
const american = /\bUS\b|USGC|WTI|Mars|Gulf Coast|Henry Hub|Santos|Brazil|Waha|Chicago|Indiana/;

function findDesk(name: string): Desk {
  if (asian.test(name)) return 'Singapore';
  return american.test(name) ? 'US' : 'UK';
}

const regions: [pattern: RegExp, region: string][] = [
  [/China/, 'China'],
  [/Japan|JKM|Asia/, 'Asia Pacific'],
  [/Singapore/, 'Singapore'],
  [/India\b/, 'India'],
  [/Bonny|Forcados|Qua Iboe/, 'Nigeria'],
  [/Cabinda|Girassol/, 'Angola'],
  [/Oseberg|Ekofisk|Troll/, 'Norway'],
  [/Basrah/, 'Iraq'],
  [/Oman/, 'Oman'],
  [/Australia/, 'Australia'],
  [/Dubai|Murban|Zakum|Middle East|Persian Gulf/, 'United Arab Emirates'],
  [/US|WTI|Mars|Henry|Gulf Coast/, 'United States'],
  [/Santos|Ribeirao|Brazil|Tupi/, 'Brazil'],
  [/Brent|NBP|UK|cash/, 'United Kingdom'],
];

const findRegion = (name: string) =>
  regions.find(([pattern]) => pattern.test(name))?.[1] ?? 'Europe';

/** The prices of a market: its benchmarks, and the same goods on other terms. */
function listMarket(market: Market, count: number): ListedPrice[] {
  const book = priceBooks[market.sector];
  if (!book) throw new Error(`Nothing else is priced in ${market.sector}`);
  const shared = { market, book, historyCode: 'OK' as const };

  const benchmarks = market.benchmarks.map((benchmark) => ({
    ...benchmark,
    ...shared,
    goods: benchmark.name,
    commodity: benchmark.commodity ?? market.commodity,
    region: findRegion(benchmark.name),
    terms: '',
    desk: findDesk(benchmark.name),
    isBenchmark: true,
  }));

  const known = new Set(benchmarks.map(({ name }) => name));
  const others = book.families
    .flatMap(({ goods, terms, unit, decimals, commodity }) =>
      Object.entries(goods).flatMap(([good, level]) =>
        Object.entries(terms).map(([term, [region, premium]]) => ({
          ...shared,
          name: `${good} ${term}`,
          unit,
          decimals,
          level: level * (1 + premium),
          goods: good,
          commodity: commodity ?? market.commodity,
          region: region || findRegion(`${good} ${term}`),
          terms: term,
          desk: findDesk(`${good} ${term}`),
          isBenchmark: false,
        })),
      ),
    )
    .filter(({ name }) => !known.has(name));

  const wanted = count - benchmarks.length;
  const listed = Array.from({ length: wanted }, (_, index) => {
    const other = others[index % others.length] as (typeof others)[number];
    // A market that is larger than usual trades the same things for later months.
    const month = Math.floor(index / others.length);
    return {
      ...other,
      symbol: `${book.prefix}${300 + 7 * index}`,
      name: month === 0 ? other.name : `${other.name} Mo${String(month).padStart(2, '0')}`,
      level: other.level * (1 + 0.002 * month),
    };
  });
  const last = listed.at(-1);
  return [
    ...benchmarks,
    ...listed.slice(0, -1),
    // In each market there is one price that comes without its history.
    ...(last ? [{ ...last, historyCode: withheld[book.prefix] ?? 'SYMBOL-NOT-AUTHORIZED' }] : []),
  ];
}

const withheld: Record<string, HistoryCode> = { LNG: 'HISTORY-NOT-AUTHORIZED' };

/** Every price symbol, market by market; 400 at the usual scale. */
export function listSymbols(seedScale: number): ListedPrice[] {
  const total = usualCount * seedScale;
  return markets.flatMap((market, place) => {
    const start = Math.floor((total * place) / markets.length);
    const end = Math.floor((total * (place + 1)) / markets.length);
    return listMarket(market, end - start);
  });
}

const codes = new Map<Market, string[]>();

/** The codes of all prices that a market's articles mention. */
export function codesOf(market: Market): readonly string[] {
  if (codes.size === 0) {
    for (const { market: owner, symbol } of listSymbols(1)) {
      codes.set(owner, [...(codes.get(owner) ?? []), symbol]);
    }
  }
  return codes.get(market) ?? [];
}
