import { createRandom, type Random } from './random';
import { unusualNames } from './unusualNames';

/** A market that is assessed in a closing window. Its times are UTC. */
export type WindowMarket = {
  Market: string;
  Title: string;
  /** The price around which it trades. */
  symbol: string;
  tick: number;
  lot: number;
  /** There are positions only in markets where partials add up to cargoes. */
  hasPositions: boolean;
  window: { StartTime: string; EndTime: string; Zone: string; Region: string };
};

const london = {
  StartTime: '16:00:00',
  EndTime: '16:30:00',
  Zone: 'Europe/London',
  Region: 'London',
};
const singapore = {
  StartTime: '08:00:00',
  EndTime: '08:30:00',
  Zone: 'Asia/Singapore',
  Region: 'Singapore',
};
const houston = {
  StartTime: '19:00:00',
  EndTime: '19:30:00',
  Zone: 'America/Chicago',
  Region: 'Houston',
};

// prettier-ignore
export const windowMarkets: readonly WindowMarket[] = [
  { Market: 'EU BFOE', Title: 'North Sea cash partials', symbol: 'PCA123', tick: 0.01, lot: 100, hasPositions: true, window: london },
  { Market: 'ASIA Crude Partial', Title: 'Middle East sour crude partials', symbol: 'PCX001', tick: 0.01, lot: 50, hasPositions: true, window: singapore },
  { Market: 'EU North Sea Cargo', Title: 'North Sea physical cargoes', symbol: 'PCA248', tick: 0.05, lot: 700, hasPositions: false, window: london },
  { Market: 'US Gulf Crude', Title: 'US Gulf Coast export crude', symbol: 'PCA211', tick: 0.02, lot: 100, hasPositions: false, window: houston },
];

type Participant = { name: string; mnemonic: string };

const participants: Participant[] = [
  { name: 'Norhaven Energy', mnemonic: 'NORH' },
  { name: 'Calder Petroleum', mnemonic: 'CALD' },
  { name: 'Tamarel Resources', mnemonic: 'TAMA' },
  { name: 'Sable Ridge Oil', mnemonic: 'SABL' },
  { name: 'Orinda Trading', mnemonic: 'ORIN' },
  { name: 'Kestrel Commodities', mnemonic: 'KEST' },
  { name: 'Veldmar Supply', mnemonic: 'VELD' },
];

/** They trade with each other only, in both directions. */
const swappers: [Participant, Participant] = [
  { name: unusualNames.trader, mnemonic: 'OHAR' },
  { name: unusualNames.refiner, mnemonic: 'SMRD' },
];

/** An order as it stood after one change. */
export type Update = {
  orderId: number;
  strip: string;
  time: number;
  maker: Participant;
  isBid: boolean;
  isImplied: boolean;
  price: number;
  state: 'active' | 'consummated' | 'withdrawn' | 'inactive';
  counterParty?: Participant;
};

const STRIPS = 3;

/** The moment of a time in UTC, such as "16:00:00". */
export const toTime = (day: number, clock: string) => day + Date.parse(`1970-01-01T${clock}Z`);

/**
 * Buyers and sellers approach each other step by step, trade now and then, and leave at the close.
 */
function playStrip(
  market: WindowMarket,
  strip: string,
  level: number,
  day: number,
  random: Random,
) {
  const { StartTime, EndTime } = market.window;
  const [start, end] = [toTime(day, StartTime), toTime(day, EndTime)];
  const makers = random.sample(participants, random.int(5, 7));

  return makers.flatMap((maker, place) => {
    const isBid = place % 2 === 0;
    const others = makers.filter((_, other) => other % 2 !== place % 2);
    const updates: Update[] = [];
    const order = { strip, maker, isBid, isImplied: place === 4 };
    let orderId = random.int(10_000_000, 99_000_000);
    let distance = random.int(14, 30);
    let time = start + random.int(10, 300) * 1000;
    const add = (state: Update['state'], counterParty?: Participant) => {
      const price = Number((level + (isBid ? -distance : distance) * market.tick).toFixed(2));
      updates.push({ ...order, orderId, time, price, state, counterParty });
    };

    while (time < end - 30_000) {
      add('active');
      if (distance <= 3 && random.chance(0.4)) {
        time += random.int(3, 20) * 1000;
        add('consummated', random.pick(others));
        orderId += 1;
        distance += random.int(1, 3);
      } else {
        distance = Math.max(distance - random.int(1, 3), 0);
      }
      time += random.int(30, 110) * 1000;
    }
    time = end - random.int(0, 8) * 1000;
    add(random.chance(0.5) ? 'withdrawn' : 'inactive');
    return updates;
  });
}

/**
 * Two companies that buy from each other on the same day, so that a chart of positions has a pair
 * whose trades are set off: one direction alone makes a full cargo, the difference does not.
 */
function playSwaps(
  market: WindowMarket,
  { strip, ahead }: { strip: string; ahead: number },
  level: number,
  day: number,
): Update[] {
  const start = toTime(day, market.window.StartTime);
  const [first, second] = swappers;
  const purchases = [
    { maker: first, counterParty: second, lots: 6 },
    { maker: second, counterParty: first, lots: 3 },
  ];
  return purchases.flatMap(({ maker, counterParty, lots }, side) =>
    Array.from({ length: lots }, (_, place) => {
      // The last trade is that of the close, so that it heads the list of orders.
      const time = start + (5 * (place + 1) - 2 * side) * 60_000;
      const price = Number((level - (place % 3) * market.tick).toFixed(2));
      const orderId = 100_000_000 + 100 * ahead + 10 * side + place;
      const order = { orderId, strip, maker, isBid: true, isImplied: false, price };
      return [
        { ...order, time: time - 45_000, state: 'active' as const },
        { ...order, time, state: 'consummated' as const, counterParty },
      ];
    }).flat(),
  );
}

/**
 * All updates of a market's window on a day, strip by strip and order by order. Every call gives
 * the same.
 */
export function playWindow(market: WindowMarket, day: number, close: number): Update[] {
  const random = createRandom(`${market.Market} ${day}`);
  const date = new Date(day);
  return Array.from({ length: STRIPS }, (_, ahead) => {
    const month = Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + ahead + 2);
    const strip = new Date(month).toLocaleString('en-US', { month: 'long', timeZone: 'UTC' });
    const level = close - 0.35 * ahead;
    const updates = playStrip(market, strip, level, day, random);
    const swaps = market.hasPositions ? playSwaps(market, { strip, ahead }, level, day) : [];
    return [...updates, ...swaps];
  }).flat();
}
