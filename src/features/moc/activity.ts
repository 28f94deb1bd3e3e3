import { t } from '@/i18n/t';
import { formatPrice, hasValue } from '@/records/prices/values';
import type { DatePreferences } from '@/utils/dates';
import { formatPattern } from '@/utils/formatPattern';
import { getUserOffset, getZoneName } from '@/utils/zoneOffsets';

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

/** "17:29:59 CET". */
function writeTime({ UpdateTime }: MOCMarketActivityOrder, preferences: DatePreferences) {
  const instant = readUpdateTime(UpdateTime);
  if (Number.isNaN(instant)) return '';
  const time = formatPattern(instant, 'HH:mm:ss', getUserOffset(preferences, instant));
  return `${time} ${getZoneName(preferences, instant)}`.trim();
}

export function toActivityRow(
  order: MOCMarketActivityOrder,
  preferences: DatePreferences,
): MOCActivityRow {
  const time = writeTime(order, preferences);
  const values = [
    ['marketMaker', order.MarketMaker],
    ['strip', order.Strip],
    ['quantity', order.OrderQuantity || ''],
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
      hasValue(value) ? { title: t(`moc.marketActivity.meta.${name}`), value: String(value) } : [],
    ),
  };
}
