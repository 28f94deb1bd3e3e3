import { DAY } from '../durations';
import { markets } from '../markets/markets';
import type { Price } from '../prices/createPrices';
import type { PriceDesk } from '../prices/priceDesk';
import { createRandom, type Random } from '../random';
import { type Heard, makeHeard } from './heard';

const FIRST_ID = 4_700_000;
const MINUTE = 60_000;
const SEEDED_DAYS = 14;
/** When reporters typed heards with markup, in minutes, by sector: some places down in each list. */
const typedAges = {
  Metals: [7, 8, 9, 10],
  'Crude Oil': [50, 51, 52, 53],
  'European Gas': [60, 61, 62, 63],
};

/** Busy desks come more often in this list, so they report more. */
const turns = markets.flatMap((market, place) =>
  Array.from({ length: Math.max(1, 4 - place) }, () => market.sector),
);

/** What is decided about a new heard; the rest is random. */
export type HeardOrder = {
  sector?: string;
  isStructured?: boolean;
  /** Whether a reporter types it, with markup. */
  isTyped?: boolean;
};

function createReporter({ prices, getHistory }: PriceDesk) {
  const bySector = new Map<string, Price[]>();
  for (const price of prices) {
    if (price.isUntidy) continue;
    const { sector } = price.market;
    if (!bySector.has(sector)) bySector.set(sector, []);
    bySector.get(sector)?.push(price);
  }

  return (number: number, time: number, random: Random, order: HeardOrder = {}) => {
    const { sector = random.pick(turns), isStructured = random.chance(0.5), isTyped } = order;
    const price = random.pick(bySector.get(sector) ?? []);
    const value = getHistory(price).findLast(({ day }) => day <= time)?.value ?? price.level;
    const id = String(FIRST_ID + number);
    return makeHeard({ id, price, time, value, isStructured, isTyped }, random);
  };
}

/** Two weeks of heards, newest first: about one a minute on the last day, fewer before that. */
export function createHeards(priceDesk: PriceDesk, seedScale: number, now: number): Heard[] {
  const report = createReporter(priceDesk);
  const random = createRandom('heards');
  const heards: Heard[] = [];
  for (let age = MINUTE / 2; age < SEEDED_DAYS * DAY;) {
    heards.push(report(-heards.length, now - age, random));
    age += 2 * random.next() * (age < DAY ? MINUTE / seedScale : 15 * MINUTE);
  }
  const typed = Object.entries(typedAges)
    .flatMap(([sector, ages]) => ages.map((age) => ({ sector, age })))
    .map(({ sector, age }, place) =>
      report(-heards.length - place, now - age * MINUTE, random, {
        sector,
        isStructured: false,
        isTyped: true,
      }),
    );
  return [...heards, ...typed].sort((a, b) => b.time - a.time);
}

/** Keeps all heards of the service, newest first, and finds them. */
export function createHeardDesk(seeded: readonly Heard[], priceDesk: PriceDesk) {
  const report = createReporter(priceDesk);
  const heards = [...seeded];
  // Starts at a new number each time: an app left open over a restart still has heards with the old
  // numbers.
  let number = Date.now() % (10 * DAY);

  return {
    heards,
    find: (id: string) => heards.find((heard) => heard.id === id),
    /** Adds a heard that is reported right now. */
    report(random: Random, order?: HeardOrder) {
      // In whole seconds, as searches send their bounds.
      const time = Math.floor(Date.now() / 1000) * 1000;
      const heard = report((number += 1), time, random, order);
      heards.unshift(heard);
      return heard;
    },
  };
}
