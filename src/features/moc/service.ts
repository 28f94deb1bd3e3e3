import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import {
  isRecord,
  list,
  number,
  orElse,
  readAnswer,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';

import type {
  MOCMarket,
  MOCMarketActivityData,
  MOCMarketActivityOrder,
  MOCMarketKind,
  MOCMarketMaker,
  MOCMetadata,
  MOCOrder,
  MOCStrip,
  MOCTradeData,
} from './types';

const metadataShape = list(
  record<MOCMetadata>({
    StartTime: required(text),
    EndTime: required(text),
    Zone: text,
    Region: text,
  }),
);

const marketsShape = list(record<MOCMarket>({ Market: required(text), Title: text }));

const activityShape = record<MOCMarketActivityData>({
  TradeDataBOT: required(
    list(
      record<MOCMarketActivityOrder>({
        OrderId: required(text),
        OrderSequence: orElse(number, 0),
        UpdateTime: orElse(text, ''),
        Strip: orElse(text, ''),
        Price: textOrNumber,
        PriceUnit: orElse(text, ''),
        OrderQuantity: number,
        MarketMaker: text,
        Buyer: text,
        Seller: text,
        OrderDerived: text,
        OrderType: orElse(text, ''),
      }),
    ),
  ),
  Metadata: metadataShape,
});

const plainOrderShape = record<MOCOrder>({
  UpdateTime: required(text),
  Price: number,
  MarketMakerMnemonic: text,
  OrderType: text,
  OrderState: text,
  CounterPartyMnemonic: text,
  OrderDerived: text,
  OrderQuantity: number,
  LotSize: number,
  Market: text,
});

/** Some markets spell the members of their orders in capitals. */
const capitalNames = Object.entries({
  UPDATE_TIME: 'UpdateTime',
  PRICE: 'Price',
  MARKET_MAKER_MNEMONIC: 'MarketMakerMnemonic',
  ORDER_TYPE: 'OrderType',
  ORDER_STATE: 'OrderState',
  COUNTERPARTY_MNEMONIC: 'CounterPartyMnemonic',
  ORDER_DERIVED: 'OrderDerived',
});

const orderShape: Shape<MOCOrder> = {
  read(value) {
    if (!isRecord(value)) return undefined;
    const spelt = capitalNames
      .filter(([capitals, name]) => capitals in value && !value[name])
      .map(([capitals, name]) => [name, value[capitals]]);
    return plainOrderShape.read({ ...value, ...Object.fromEntries(spelt) });
  },
};

const tradeDataShape = record<MOCTradeData>({
  TradeData: required(
    list(
      record<MOCStrip>({
        Strip: required(text),
        MarketMakers: list(record<MOCMarketMaker>({ MarketMaker: text, Data: list(orderShape) })),
      }),
    ),
  ),
  Metadata: metadataShape,
});

export type MOCRequest = {
  market?: string;
  /** "MM/DD/YYYY". */
  date: string;
  isCumulative?: boolean;
  /** False leaves `isCumulative` out. */
  takeCumulative?: boolean;
};

const toOrderDate = (date: string) => date.replace(/^(\d\d)\/(\d\d)\/(\d{4})$/, '$3-$1-$2');

async function get<Answer>(shape: Shape<Answer>, path: string, params: object) {
  const { data } = await apiClient.get(`${configService.getEnv().Tavrin}${path}`, { params });
  return readAnswer(shape, data);
}

/** Requests about the closing windows of the markets. Callers handle the failures. */
export const mocApi = {
  getMarkets: ({ filterType = 'All' }: { filterType?: MOCMarketKind } = {}) =>
    get(marketsShape, '/search/v1/search/markets', { filterType }),

  getTradeData: ({ market, date }: MOCRequest) =>
    get(activityShape, '/search/v2/chart/tradedataBOT', { market, orderdate: toOrderDate(date) }),

  getMarketPosition: ({ market, date, isCumulative, takeCumulative = true }: MOCRequest) =>
    get(tradeDataShape, '/search/v2/chart/tradedata', {
      market,
      orderdate: toOrderDate(date),
      isCumulative: takeCumulative ? isCumulative : undefined,
    }),
};
