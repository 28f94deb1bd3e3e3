/*
 * Writes the headline and lead of an article from a story pattern, the words of its market and the
 * prices in the archive. compose seeds a generator, settles on a benchmark, has describeMarket put
 * its recent prices into words and hands all of this to a writer. It returns the writer and
 * generator too, so that writeBody can carry on from the same state.
 */
import { DAY } from '../durations';
import type { Benchmark } from '../markets/market';
import { createWriter, formatAmount } from '../phrases';
import { createRandom } from '../random';
import type { Draft } from './article';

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

function formatDay(time: number) {
  // UTC throughout, so the text does not depend on the time zone of the server.
  const date = new Date(time);
  return `${date.getUTCDate()} ${months[date.getUTCMonth()]}`;
}

export const formatLevel = ({ unit, decimals }: Benchmark, level: number) => {
  const amount = formatAmount(level, decimals);
  // Only units that start with a dollar sign and a slash are split around the amount, as in
  // $512.00/mt. Others follow the amount whole.
  const [currency = '', measure] = unit.split('/');
  return currency === '$' ? `$${amount}/${measure}` : `${amount} ${unit}`;
};

/**
 * Counted in assessments, five to a week.
 */
const TWELVE_WEEKS = 60;

/** What an article says about a benchmark: its last assessment, and the weeks before. */
function describeMarket(benchmark: Benchmark, { archive, time }: Draft, margin: number) {
  const history = archive.listAssessments(benchmark.symbol, time, TWELVE_WEEKS);
  const values = history.map(({ value }) => value);
  const [before = 0, level = before] = values.slice(-2);
  // Rounded before the comparison below, so a move of 0.04% reads as unchanged and not as up 0.0%.
  const percent = Math.abs((100 * (level - before)) / before).toFixed(1);
  const write = (value: number) => formatLevel(benchmark, value);
  return {
    level: write(level),
    change: percent === '0.0' ? 'unchanged' : `${level > before ? 'up' : 'down'} ${percent}%`,
    assessed: formatDay(history.at(-1)?.day ?? time),
    low: write(Math.min(...values)),
    high: write(Math.max(...values)),
    floor: write(level * (1 - margin)),
    ceiling: write(level * (1 + margin)),
  };
}

/**
 * Writes the beginning of an article. The same subject always gives the same words, so that the
 * rest can be generated later, when somebody opens it.
 */
export function compose(draft: Draft) {
  const { seed, market, story, time, region } = draft;
  const random = createRandom(seed);
  const date = new Date(time);
  const month = date.getUTCMonth();
  // Drawn even when the story names its own symbol, so that the later draws stay the same in
  // either case.
  const anyBenchmark = random.pick(market.benchmarks);
  const benchmark = market.benchmarks.find(({ symbol }) => symbol === story.symbol) ?? anyBenchmark;
  // Between 6% and 14% either side of the last level, for the floor and ceiling.
  const margin = 0.06 + random.next() * 0.08;

  // The weekday is two to five days ahead, so it never falls on the day of the article. The
  // remainder by twelve turns December into January, and the year is that of sixty days later, so
  // a December article already names the next one.
  const write = createWriter(
    random,
    {
      harbour: harbours,
      benchmark: market.benchmarks.map(({ name }) => name),
      ...market.words,
    },
    {
      benchmark: benchmark.name,
      ...describeMarket(benchmark, draft, margin),
      goods: market.goods,
      region,
      place: places[region] ?? region,
      day: weekdays[date.getUTCDay()] ?? '',
      weekday: weekdays[(date.getUTCDay() + random.int(2, 5)) % 7] ?? '',
      date: formatDay(time),
      month: months[month] ?? '',
      nextMonth: months[(month + 1) % 12] ?? '',
      year: String(new Date(time + 60 * DAY).getUTCFullYear()),
    },
  );
  return { headline: write(story.headline), lead: write(story.lead), write, random, benchmark };
}
