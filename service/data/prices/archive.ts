import { getLastSession } from './calendar';
import { createPricer, listTradedMonths } from './contracts';
import type { Assessment, Price } from './createPrices';
import type { PriceDesk } from './priceDesk';

/**
 * What had been published of the prices by a given time, so that a report or an article keeps its
 * figures while the market moves on.
 */
export function createArchive(priceDesk: Pick<PriceDesk, 'find' | 'getHistoryAt'>) {
  function find(code: string): Price {
    const price = priceDesk.find(code);
    if (!price) throw new Error(`${code} is not priced`);
    return price;
  }

  /** The latest assessments, oldest first. */
  function listAssessments(code: string, time: number, count: number): readonly Assessment[] {
    const price = find(code);
    const history = priceDesk.getHistoryAt(price, time);
    const last = getLastSession(price.desk, time);
    const end = 1 + history.findLastIndex(({ day }) => day <= last);
    return history.slice(Math.max(0, end - count), end);
  }

  return {
    listAssessments,
    /** The prices for delivery in the next months. */
    listForwards(code: string, time: number, count: number): number[] {
      const getValue = createPricer(find(code));
      return listAssessments(code, time, 1).flatMap((last) =>
        listTradedMonths(last.day)
          .slice(0, count)
          .map((month) => getValue(last, month)),
      );
    },
  };
}

export type Archive = ReturnType<typeof createArchive>;
