import { t } from '@/i18n/t';
import { formatPrice } from '@/records/prices/values';
import { formatPattern } from '@/utils/formatPattern';

import { readUpdateTime } from './days';
import type { MOCMarketActivityOrder } from './types';

/** The last update of each order, the newest first. */
export function formatMarketActivityResponse(updates: readonly MOCMarketActivityOrder[]) {
  // A record sorts members whose names are whole numbers; that order decides between equal ones.
  const latest: Record<string, MOCMarketActivityOrder> = Object.fromEntries(
    [...updates]
      .sort((a, b) => a.OrderSequence - b.OrderSequence)
      .map((update) => [update.OrderId, update]),
  );
  return Object.values(latest)
    .map((order) => ({ order, time: readUpdateTime(order.UpdateTime) || 0 }))
    .sort((a, b) => b.time - a.time)
    .map(({ order }) => order);
}

/** An order, formatted for cards and tables. */
export type MOCActivityRow = MOCMarketActivityOrder & {
  IsImplied: boolean;
  HeaderFormatted: string;
  PriceFormatted: string;
  MetaRows: { title: string; value: string }[];
};

/** `utcOffset` is in hours. */
export function toActivityRow(order: MOCMarketActivityOrder, utcOffset = 0): MOCActivityRow {
  const instant = readUpdateTime(order.UpdateTime);
  const time = Number.isNaN(instant) ? '' : formatPattern(instant, 'HH:mm:ss', utcOffset * 60);
  const values = [
    ['marketMaker', order.MarketMaker],
    ['strip', order.Strip],
    ['quantity', order.OrderQuantity],
    ['last', order.Buyer && order.Price],
    ['updated', order.Buyer && time],
    ['seller', order.Seller],
    ['buyer', order.Buyer],
  ] as const;

  return {
    ...order,
    IsImplied: order.OrderDerived === 'T',
    HeaderFormatted: `${order.Strip} ${time}`,
    PriceFormatted: formatPrice(order.PriceUnit, order.Price),
    MetaRows: values.flatMap(([name, value]) =>
      value ? { title: t(`moc.marketActivity.meta.${name}`), value: String(value) } : [],
    ),
  };
}
