import { readUpdateTime } from './days';
import { type MOCOrder, OrderState, OrderType, type MOCStrip } from './types';

export const DashStyle = { Solid: 'Solid', ShortDot: 'ShortDot' } as const;
export type DashStyle = (typeof DashStyle)[keyof typeof DashStyle];

/** One point of a market maker's line. */
export type MOCDataModel = {
  x: number;
  /** Null where the line breaks after a trade. */
  y: number | null;
  Price: number;
  MarketMakerMnemonic?: string;
  CounterPartyMnemonic?: string;
  OrderType?: string;
  /** The state of the order; also "cancel" for a break, and "fake" for the corner of a step. */
  OrderState?: string;
  OrderDerived: boolean;
  marker?: { enabled: true; symbol: 'circle' | 'cross'; radius: number; lineWidth: number };
  isFake?: boolean;
};

/** The bids or the offers of one market maker, firm or implied. */
export type MOCSeries = {
  name: string;
  orderType: string;
  dashStyle: DashStyle;
  data: MOCDataModel[];
  /** The first series of a name has an id, to which its others are linked. */
  id?: string;
  linkedTo?: string;
};

const tradeMarker = { enabled: true, symbol: 'circle', radius: 5, lineWidth: 1 } as const;
const withdrawalMarker = { enabled: true, symbol: 'cross', radius: 4, lineWidth: 1 } as const;

const byTime = (a: MOCDataModel, b: MOCDataModel) => a.x - b.x;

/** Undefined for an order without a time or a price, which cannot be drawn. */
function toPoint(order: MOCOrder): MOCDataModel | [] {
  const x = readUpdateTime(order.UpdateTime);
  if (Number.isNaN(x) || order.Price === undefined) return [];
  return {
    x,
    y: order.Price,
    Price: order.Price,
    MarketMakerMnemonic: order.MarketMakerMnemonic,
    CounterPartyMnemonic: order.CounterPartyMnemonic,
    OrderType: order.OrderType,
    OrderState: order.OrderState,
    OrderDerived: order.OrderDerived === 'T',
  };
}

/** Whether a maker was in the market with an order, or traded. */
const isLive = ({ OrderState: state }: MOCDataModel) =>
  state !== OrderState.withdrawn && state !== OrderState.inactive;

/**
 * Marks the trades, breaks the line after each of them, and ends it where the last order is
 * withdrawn.
 */
function markPoints(points: readonly MOCDataModel[]): MOCDataModel[] {
  const lastLive = points.findLastIndex(isLive);
  const kept: MOCDataModel[] = [];
  let trade: MOCDataModel | undefined;

  for (const [index, point] of points.entries()) {
    const isFirm = !point.OrderDerived;
    if (isFirm && point.OrderState === OrderState.withdrawn && index > lastLive) {
      kept.push({ ...point, marker: withdrawalMarker });
      break;
    }
    if (trade && isFirm && isLive(point)) {
      // The next order can be of the same moment.
      const x = Math.min(trade.x + 1, point.x);
      const gap = { ...point, x, y: null, OrderType: 'cancel', OrderState: 'cancel' };
      kept.splice(kept.indexOf(trade) + 1, 0, gap);
      trade = undefined;
    }
    if (point.OrderState === OrderState.consummated) {
      trade = { ...point, marker: tradeMarker };
      kept.push(trade);
    } else {
      kept.push(point);
    }
  }
  return kept.sort(byTime);
}

/** Adds a corner before each change, since a price is valid until the next one. */
function addSteps(points: readonly MOCDataModel[]): MOCDataModel[] {
  const steps = points.flatMap(({ marker: _marker, ...point }, index) => {
    const before = points[index - 1]?.Price;
    if (before === undefined || before === point.Price) return [];
    return { ...point, x: point.x - 1, y: before, Price: before, OrderState: 'fake', isFake: true };
  });
  return [...points, ...steps].sort(byTime);
}

const kinds = [OrderType.Bid, OrderType.Offer].flatMap((orderType) => [
  { orderType, derived: 'F', dashStyle: DashStyle.Solid },
  { orderType, derived: 'T', dashStyle: DashStyle.ShortDot },
]);

/** The lines of one strip: maker by maker, bids before offers, firm before implied. */
export function getStripSeries({ MarketMakers }: MOCStrip): MOCSeries[] {
  const ids = new Map<string, string>();
  const link = (name: string) => {
    const linkedTo = ids.get(name);
    if (linkedTo !== undefined) return { linkedTo };
    ids.set(name, String(ids.size));
    return { id: ids.get(name) };
  };

  return MarketMakers.flatMap(({ Data }) =>
    kinds.flatMap(({ orderType, derived, dashStyle }) => {
      const orders = Data.filter(
        (one) => one.OrderType === orderType && one.OrderDerived === derived,
      );
      if (orders.length === 0) return [];
      const name = orders[0]?.MarketMakerMnemonic ?? '';
      const data = addSteps(markPoints(orders.flatMap(toPoint).sort(byTime)));
      return { name, orderType, dashStyle, data, ...link(name) };
    }),
  );
}

/** Sorts the series by name, and gives each name its own colour. */
export function colorSeries(series: readonly MOCSeries[], palette: readonly string[]) {
  const ordered = [...series].sort((a, b) => a.name.localeCompare(b.name));
  const names = [...new Set(ordered.map(({ name }) => name))];
  return ordered.map((one) => ({
    ...one,
    color: palette[names.indexOf(one.name) % palette.length],
  }));
}
