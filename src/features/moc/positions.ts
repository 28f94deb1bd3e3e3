import type { DatePreferences } from '@/utils/dates';
import { readDate } from '@/utils/readDate';

import { formatDay, readUpdateTime } from './days';
import { type MOCOrder, type MOCStrip, OrderState, OrderType } from './types';

export type MOCTradeRow = {
  date: string;
  dateDisplay: string;
  buyer: string;
  volume?: number;
  price?: number;
};

/** Everything that one participant has bought from another. */
export type MOCPositionLine = {
  /** The buying side. */
  market: string;
  /** The selling side. */
  counter: string;
  quantity: number;
  table: MOCTradeRow[];
};

/** The details of a pair. From top to bottom they read "`buyer` sells to `seller`". */
export type MOCDetails = {
  buyer: string;
  seller: string;
  quantity?: number;
  /** The number of partials in a cargo. */
  MAX_PARTIALS: number;
  table?: readonly MOCTradeRow[];
};

const getOrders = (strip: MOCStrip | undefined) =>
  strip?.MarketMakers.flatMap(({ Data }) => Data) ?? [];

function getBuyerSeller({ MarketMakerMnemonic, CounterPartyMnemonic, OrderType: type }: MOCOrder) {
  return type === OrderType.Bid
    ? { buyer: MarketMakerMnemonic, seller: CounterPartyMnemonic }
    : { buyer: CounterPartyMnemonic, seller: MarketMakerMnemonic };
}

export const getMarketName = (strips: readonly MOCStrip[], index: number) =>
  getOrders(strips[index])[0]?.Market?.toUpperCase() ?? '';

/**
 * One line for each direction in which two participants have traded, in the order of the first
 * trades.
 */
export function getLinesWithTableData(
  preferences: DatePreferences,
  strips: readonly MOCStrip[],
  index: number,
): MOCPositionLine[] {
  const lines = new Map<string, MOCPositionLine>();
  for (const order of getOrders(strips[index])) {
    const { buyer, seller } = getBuyerSeller(order);
    if (!buyer || !seller) continue;
    const pair = `${buyer}\n${seller}`;
    const line = lines.get(pair) ?? { market: buyer, counter: seller, quantity: 0, table: [] };
    lines.set(pair, line);
    line.quantity += order.OrderQuantity ?? 0;
    line.table.push({
      date: order.UpdateTime,
      dateDisplay: formatDay(order.UpdateTime, preferences),
      buyer,
      volume: order.LotSize,
      price: order.Price,
    });
  }
  return [...lines.values()];
}

/** The day of the positions, or the first and the last one if they are those of several. */
export function describeDays(
  strips: readonly MOCStrip[],
  date: string,
  preferences: DatePreferences,
): string {
  const last = formatDay(date, preferences);
  const [first] = strips
    .flatMap(getOrders)
    .map(({ UpdateTime }) => UpdateTime)
    .sort((one, other) => readUpdateTime(one) - readUpdateTime(other));
  const isEarlier = first && readUpdateTime(first) < readDate(date, { inUTC: true });
  return isEarlier ? `${formatDay(first, preferences)} – ${last}` : last;
}

/** The participants who have traded. */
export function getMarkersIds(strips: readonly MOCStrip[], index: number): string[] {
  const names = getOrders(strips[index]).flatMap((order) => {
    const { CounterPartyMnemonic: other, MarketMakerMnemonic: maker } = order;
    return other && maker && order.OrderState === OrderState.consummated ? [other, maker] : [];
  });
  return [...new Set(names)];
}

/**
 * A line turns solid with the first full cargo, and bold half way to it and beyond one and a half.
 */
export function getLineStyle({ market, quantity }: { market: string; quantity: number }) {
  const MAX_PARTIALS = market === 'EU BFOE' ? 600 : 500;
  const isDotted = quantity < MAX_PARTIALS;
  const isBold = isDotted ? quantity >= MAX_PARTIALS / 2 : quantity > 1.5 * MAX_PARTIALS;
  return { lineStyle: { isDotted, isBold }, MAX_PARTIALS };
}

/** The position of a participant's name; the angle is in degrees, clockwise from the right. */
export function getTextPosition(angle: number) {
  const radians = (angle * Math.PI) / 180;
  const isRight = angle < 80 || angle >= 280;
  const isLeft = angle >= 100 && angle < 260;
  const sideways = isRight ? 'start' : 'end';
  return {
    deltaX: Math.round(10 * Math.cos(radians)) + 0,
    deltaY: Math.round(5 + 20 * Math.sin(radians)),
    anchor: isRight || isLeft ? sideways : 'middle',
  } as const;
}

/** The newest first. */
export const getCorrectArray = (table: readonly MOCTradeRow[]) =>
  [...table].sort((a, b) => readUpdateTime(a.date) - readUpdateTime(b.date)).reverse();

/** The net result of each pair's trades, which may go in both directions. */
export const getPairDetails = (lines: readonly MOCPositionLine[], market: string): MOCDetails[] =>
  lines.flatMap((line, place) => {
    const back = lines.findIndex(
      ({ market: buyer, counter }, other) =>
        other !== place && buyer === line.counter && counter === line.market,
    );
    const { quantity: returned = 0, table: returns = [] } = lines[back] ?? {};
    const quantity = line.quantity - returned;
    // The larger direction stands for both; of two equal ones it is the first.
    if (quantity < 0 || (quantity === 0 && back >= 0 && back < place)) return [];
    return {
      seller: line.market,
      buyer: line.counter,
      quantity,
      table: getCorrectArray([...line.table, ...returns]),
      MAX_PARTIALS: getLineStyle({ market, quantity }).MAX_PARTIALS,
    };
  });

/** The full cargoes in a quantity, and the partials that the next one lacks. */
export function countCargoes(quantity: number, maxPartials: number) {
  const cargoes = Math.floor(quantity / maxPartials);
  return { cargoes, proximity: maxPartials * (cargoes + 1) - quantity };
}
