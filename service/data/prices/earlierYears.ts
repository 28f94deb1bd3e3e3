import { createRandom } from '../random';
import { listSessions } from './calendar';
import type { Assessment } from './createPrices';
import type { ListedPrice } from './listSymbols';
import { walkHome } from './walk';

/**
 * The best-known benchmarks, whose histories go back twice as far as others. Their record lies in
 * the first half: a chart that draws fewer days than there are must still show it.
 */
const wellKnown = new Set(['PCA123', 'PCX001', 'GEG137', 'GEG248', 'MTL137']);

export const hasEarlierYears = ({ symbol }: ListedPrice) => wellKnown.has(symbol);

const YEARS = 12;

const { abs, exp, log, max } = Math;

/** The days before those of a history, which they lead up to, with the record of all years. */
export function makeEarlierYears(
  { symbol, level, decimals, market, book, desk }: ListedPrice,
  later: readonly Assessment[],
  now: number,
): Assessment[] {
  const [first] = later;
  const sessions = listSessions(desk, now, book.isWeekly, YEARS);
  const joint = sessions.find(({ day }) => day === first?.day);
  if (!first || !joint) return [];

  const ofMarket = walkHome(`earlier ${market.sector}`, book);
  const own = walkHome(`earlier ${symbol}`, { volatility: 0.12 * book.volatility, halfLife: 15 });
  const start = log(first.value / level);
  const days = sessions
    .filter(({ day }) => day < first.day)
    .map(({ day, age }) => {
      const back = age - joint.age;
      const distance =
        (ofMarket[back] ?? 0) + (own[back] ?? 0) + start * 0.5 ** (back / book.halfLife);
      return { day, back, value: level * exp(distance) };
    });

  // Some days of a crisis that all prices of a market share.
  const crisis = createRandom(`record ${market.sector}`).int(600, 900);
  const highest = max(...[...days, ...later].map(({ value }) => value));
  return days.map(({ day, back, value }) => {
    const nearness = exp(-abs(back - crisis) / 6);
    return { day, value: +(value + nearness * (1.3 * highest - value)).toFixed(decimals) };
  });
}
