import { DAY } from '../durations';
import type { Benchmark, Market } from '../markets/market';
import { createWriter, formatAmount } from '../phrases';
import { createRandom } from '../random';
import type { Format } from './formats';

export const harbours = ['Singapore', 'Rotterdam', 'Fujairah', 'Houston', 'Antwerp', 'Ningbo'];

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const months = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

/** Names that need another form in a sentence. */
const places: Record<string, string> = {
  Americas: 'the Americas',
  'Middle East': 'the Middle East',
  Netherlands: 'the Netherlands',
  'United Arab Emirates': 'the Emirates',
  'United Kingdom': 'Britain',
  'United States': 'the United States',
};

export const formatLevel = ({ unit, decimals }: Benchmark, level: number) => {
  const amount = formatAmount(level, decimals);
  const [currency = '', measure] = unit.split('/');
  return currency === '$' ? `$${amount}/${measure}` : `${amount} ${unit}`;
};

type Subject = {
  seed: string;
  market: Market;
  story: Format;
  time: number;
  region: string;
};

/**
 * Writes the beginning of an article. The same subject always gives the same words, so that the
 * rest can be generated later, when somebody opens it.
 */
export function compose({ seed, market, story, time, region }: Subject) {
  const random = createRandom(seed);
  const date = new Date(time);
  const month = date.getUTCMonth();
  const benchmark = random.pick(market.benchmarks);
  const level = benchmark.level * (0.94 + random.next() * 0.12);

  const write = createWriter(
    random,
    {
      harbour: harbours,
      benchmark: market.benchmarks.map(({ name }) => name),
      ...market.words,
    },
    {
      benchmark: benchmark.name,
      level: formatLevel(benchmark, level),
      low: formatLevel(benchmark, level * 0.88),
      high: formatLevel(benchmark, level * 1.13),
      goods: market.goods,
      region,
      place: places[region] ?? region,
      day: weekdays[date.getUTCDay()] ?? '',
      weekday: weekdays[(date.getUTCDay() + random.int(2, 5)) % 7] ?? '',
      date: `${date.getUTCDate()} ${months[month]}`,
      month: months[month] ?? '',
      nextMonth: months[(month + 1) % 12] ?? '',
      year: String(new Date(time + 60 * DAY).getUTCFullYear()),
    },
  );
  return { headline: write(story.headline), lead: write(story.lead), write, random, benchmark };
}
