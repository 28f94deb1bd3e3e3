import type { Price } from '../data/prices/createPrices';
import { describeLast } from '../data/prices/describePrice';
import type { LiveEvent } from './liveEvent';

/** The chance that a price moves in one round. */
const ACTIVITY = 0.4;
/** The largest tick, as a share of the usual change of a day. */
const STEP = 0.12;
/** With each tick, a price returns by this share of its distance from the last close. */
const PULL = 0.005;

/** `push` is from -1 to 1. A tick moves the last digit at least. */
function move({ history, level, decimals, book }: Price, value: number, push: number) {
  const close = history.at(-1)?.value ?? value;
  const change = push * STEP * book.volatility * Math.abs(level) - PULL * (value - close);
  const size = Math.max(Math.abs(change), 10 ** -decimals);
  return Number((value + Math.sign(change) * size).toFixed(decimals));
}

/**
 * Moves the prices that have a subscription or an alert, most of one market in the same direction.
 */
export const priceTicks: LiveEvent = {
  pause: [1, 3],
  happen({ service, realtime, alertDesk }, random) {
    const drawPush = () => 2 * random.next() - 1;
    const moods = new Map<string, number>();

    const wanted = [...realtime.listWanted('pricing'), ...alertDesk.listWatchedSymbols()];
    for (const symbol of new Set(wanted)) {
      const { priceDesk } = service.library;
      const price = priceDesk.find(symbol);
      const last = price && priceDesk.getHistory(price).at(-1);
      if (!last || price.isStill || !random.chance(ACTIVITY)) continue;

      const mood = moods.get(price.market.sector) ?? drawPush();
      moods.set(price.market.sector, mood);
      const value = move(price, last.value, 0.7 * mood + 0.3 * drawPush());
      // Gas can be dated by a day of delivery that is still to come.
      priceDesk.assess(symbol, value, Date.now(), Math.max(Date.now(), last.day));

      // The same texts as in a list of prices.
      const row = describeLast(price, priceDesk.getHistory(price));
      realtime.publish('pricing', { symbol, value: row?.Price, dateTime: row?.AssessmentDate });
      alertDesk.tellOfTick(symbol);
    }
  },
};
