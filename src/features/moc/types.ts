import type { MOC_TABS } from '@/hub/names';

export type MOCTab = (typeof MOC_TABS)[keyof typeof MOC_TABS];

export type MOCMarket = { Market: string; Title?: string };

/** Which markets to request: those with any activity, with positions, or with prices. */
export type MOCMarketKind = 'All' | 'MOCPositionChart' | 'MOCConvergenceChart';

/** The closing window of a market; its times are "HH:mm:ss" in UTC. */
export type MOCMetadata = { StartTime: string; EndTime: string; Zone?: string; Region?: string };

/** One update of one order. */
export type MOCMarketActivityOrder = {
  OrderId: string;
  /** Higher is later. */
  OrderSequence: number;
  /** In UTC, though it does not say so. */
  UpdateTime: string;
  Strip: string;
  Price?: string | number;
  PriceUnit: string;
  OrderQuantity?: number;
  MarketMaker?: string;
  /** Both are filled once the order has traded. */
  Buyer?: string;
  Seller?: string;
  /** "T" for an implied order. */
  OrderDerived?: string;
  OrderType: string;
};

export type MOCMarketActivityData = {
  TradeDataBOT: MOCMarketActivityOrder[];
  Metadata: MOCMetadata[];
};

/** One state of an order of a market maker. */
export type MOCOrder = {
  UpdateTime: string;
  Price?: number;
  MarketMakerMnemonic?: string;
  OrderType?: string;
  OrderState?: string;
  CounterPartyMnemonic?: string;
  OrderDerived?: string;
  OrderQuantity?: number;
  LotSize?: number;
  Market?: string;
};

export type MOCMarketMaker = { MarketMaker?: string; Data: MOCOrder[] };

/** The orders for one delivery period. */
export type MOCStrip = { Strip: string; MarketMakers: MOCMarketMaker[] };

export type MOCTradeData = { TradeData: MOCStrip[]; Metadata: MOCMetadata[] };

export const OrderType = { Bid: 'Bid', Offer: 'Offer' } as const;

export const OrderState = {
  active: 'active',
  withdrawn: 'withdrawn',
  /** The order has traded. */
  consummated: 'consummated',
  inactive: 'inactive',
} as const;
