import { DAY } from '../durations';
import { findContract } from './contracts';
import type { Assessment, Price } from './createPrices';

/** Finds prices, and adds new assessments while the service runs. */
export function createPriceDesk(prices: readonly Price[]) {
  const byCode = new Map(prices.map((price) => [price.symbol, price]));
  const renewed = new Map<string, readonly Assessment[]>();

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
    /** Adds a new price to the end of its history, replacing an earlier one of the same day. */
    assess(code: string, value: number, time: number) {
      const price = byCode.get(code);
      if (!price || Number.isNaN(value) || Number.isNaN(time)) return;
      const day = Math.floor(time / DAY) * DAY;
      const earlier = getHistory(price).filter((assessment) => assessment.day < day);
      renewed.set(code, [...earlier, { day, value, published: time }]);
    },
  };
}

export type PriceDesk = ReturnType<typeof createPriceDesk>;
