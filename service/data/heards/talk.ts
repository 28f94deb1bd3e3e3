import { DAY } from '../durations';
import { getContractType, type Price } from '../prices/createPrices';
import type { Random } from '../random';

/** What somebody in the market was heard to do. */
export type Talk = {
  kind: 'Bid' | 'Offer' | 'Trade' | 'Indicative Value';
  /** In the digits of its assessment. */
  price: string;
  volume?: { amount: number; unit: string };
  /** The delivery dates. Swaps and forwards have them in their names instead. */
  laycan?: string;
  source: string;
  /** A remark of the source, as a sentence. */
  remark?: string;
};

/** The kinds of talk, repeated as often as they occur, with their distance from the day's value. */
const kinds = [
  ['Bid', -1],
  ['Bid', -1],
  ['Offer', 1],
  ['Offer', 1],
  ['Trade', 0],
  ['Trade', 0],
  ['Indicative Value', 0],
] as const;

const sources = {
  Bid: ['broker', 'trader', 'buyer', 'end-user'],
  Offer: ['broker', 'trader', 'seller', 'producer'],
  Trade: ['broker', 'trader', 'buyer', 'seller', 'two sources'],
  'Indicative Value': ['broker', 'trader', 'two sources'],
};

const remarks = {
  Bid: [
    'Raised twice since the open without drawing a seller.',
    'The buyer would take a smaller parcel at the same level.',
    'Firm until the close.',
  ],
  Offer: [
    'Lowered from the morning, with no counter so far.',
    'Subject to credit; the seller is flexible on dates.',
    'Shown to several buyers.',
  ],
  Trade: [
    'Confirmed by both sides.',
    'Done after a tender that drew four offers.',
    'Not confirmed by the counterparties.',
  ],
  'Indicative Value': [
    'Little is changing hands, and bids & offers stand far apart.',
    'Seen level with the paper market.',
    'Prompt supply is said to be tightening.',
  ],
};

/** The usual lot sizes of a market, by sector. */
const lots: Record<string, readonly [unit: string, ...amounts: number[]]> = {
  'Crude Oil': ['barrels', 500_000, 600_000, 700_000, 950_000],
  'Refined Products': ['mt', 2000, 5000, 27_000, 30_000],
  'European Gas': ['MW', 10, 30, 60, 120],
  LNG: ['MMBtu', 3_300_000, 3_400_000, 3_700_000],
  Steel: ['mt', 1000, 5000, 10_000, 20_000],
  Metals: ['mt', 25, 100, 250, 500],
  'European Power': ['MW', 5, 10, 25, 50],
  Agriculture: ['mt', 25_000, 30_000, 60_000],
  Chemicals: ['mt', 500, 1000, 3000],
  Biofuels: ['mt', 1000, 2000, 5000],
};

const dayName = new Intl.DateTimeFormat('en-US', {
  month: 'short',
  day: 'numeric',
  timeZone: 'UTC',
});

function nameLaycan(time: number, random: Random) {
  const start = time + random.int(10, 35) * DAY;
  const [first, last] = [dayName.format(start), dayName.format(start + 4 * DAY)];
  return `${first}-${first.slice(0, 3) === last.slice(0, 3) ? last.slice(4) : last}`;
}

/** Invents a piece of talk about a price that is at this value. */
export function makeTalk(price: Price, value: number, time: number, random: Random): Talk {
  const [kind, side] = random.pick(kinds);
  const distance = price.book.volatility * (0.15 * side + 0.2 * (random.next() - 0.5));
  const [unit, ...amounts] = lots[price.market.sector] ?? [];
  const isFirm = kind !== 'Indicative Value';
  const isCargo = getContractType(price) === 'Spot' && unit !== 'MW';

  return {
    kind,
    price: (value * (1 + distance)).toFixed(price.decimals),
    volume: unit && isFirm ? { amount: random.pick(amounts), unit } : undefined,
    laycan: isCargo ? nameLaycan(time, random) : undefined,
    source: random.pick(sources[kind]),
    remark: random.chance(0.3) ? random.pick(remarks[kind]) : undefined,
  };
}

const verbs = {
  Bid: 'bid at',
  Offer: 'offered at',
  Trade: 'traded at',
  'Indicative Value': 'valued at',
};

/** Writes a price with its unit: "$78.40/b", "Eur34.100/MWh", "82.50 p/th". */
export function writePrice(figure: string, unit: string) {
  const [currency = '', measure = ''] = unit.split('/');
  return /^[a-z]/.test(currency) ? `${figure} ${unit}` : `${currency}${figure}/${measure}`;
}

/** The talk as text: as a short headline and in full. */
export function writeTalk({ name, unit }: Price, talk: Talk) {
  const headline = `${name} heard ${verbs[talk.kind]} ${writePrice(talk.price, unit)}`;
  const terms = [
    talk.volume && `${talk.volume.amount.toLocaleString('en-US')} ${talk.volume.unit}`,
    talk.laycan && `for ${talk.laycan}`,
  ];
  const sentence = `${[headline, ...terms].filter(Boolean).join(', ')}: ${talk.source}.`;
  return { headline, body: [sentence, talk.remark].filter(Boolean).join(' ') };
}
