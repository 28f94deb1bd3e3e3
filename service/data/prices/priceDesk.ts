import { DAY } from '../durations';
import { findContract } from './contracts';
import type { Assessment, Price } from './createPrices';
import { getTrades } from './describePrice';

/** Finds prices, and adds new assessments while the service runs. */
export function createPriceDesk(prices: readonly Price[]) {
  const byCode = new Map(prices.map((price) => [price.symbol, price]));
  const renewed = new Map<string, readonly Assessment[]>();
  /** All that was put into the histories, in its order. */
  const added = new Map<string, Required<Omit<Assessment, 'trades'>>[]>();

  const getHistory = ({ symbol, history }: Price) => renewed.get(symbol) ?? history;
  const findListed = (code: string) => byCode.get(code);
  const getContract = (code: string) => findContract(code, { find: findListed, getHistory });

  return {
    prices: prices.filter(({ isUnlisted }) => !isUnlisted),
    /** Including those that only a search for their code finds. */
    allPrices: prices,
    /** The contracts of the forward curves are too many to list, and are made when asked for. */
    getContract,
    find: (code: string) => findListed(code) ?? getContract(code),
    getHistory,
    /** The history as it was at a time, however the price has moved since. */
    getHistoryAt({ symbol, history }: Price, time: number): readonly Assessment[] {
      const known = (added.get(symbol) ?? []).filter(({ published }) => published <= time);
      if (known.length === 0) return history;
      const days = new Map([...history, ...known].map((one) => [one.day, one]));
      return [...days.values()].sort((one, other) => one.day - other.day);
    },
    /** Puts a price into its history, in place of the one that the day may have already. */
    assess(code: string, value: number, published: number, dated = published) {
      const price = byCode.get(code);
      if (!price || Number.isNaN(value) || Number.isNaN(published)) return;
      const day = Math.floor(dated / DAY) * DAY;
      const history = getHistory(price);
      const earlier = history.filter((one) => one.day < day);
      // Their trades are calculated from the price of the day before, and stay as they were.
      const later = history.flatMap((one, index) =>
        one.day > day ? { ...one, trades: getTrades(price, one, history[index - 1]?.value) } : [],
      );
      const held = history.find((one) => one.day === day) ?? { day, value };
      const { open, high, low } = getTrades(price, held, earlier.at(-1)?.value);
      const trades = { open, high: Math.max(high, value), low: Math.min(low, value) };
      renewed.set(code, [...earlier, { day, value, published, trades }, ...later]);
      const ticks = added.get(code) ?? [];
      ticks.push({ day, value, published });
      added.set(code, ticks);
    },
  };
}

export type PriceDesk = ReturnType<typeof createPriceDesk>;
