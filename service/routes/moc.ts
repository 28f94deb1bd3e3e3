import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { playWindow, type Update, type WindowMarket, windowMarkets } from '../data/closingWindow';
import { DAY } from '../data/durations';
import type { Service } from '../service';

type WindowQuery = { Querystring: { market?: string; orderdate?: string } };

const describeOrder = (market: WindowMarket, update: Update) => ({
  Strip: update.strip,
  UpdateTime: new Date(update.time).toISOString().slice(0, 23),
  Price: update.price,
  MarketMaker: update.maker.name,
  OrderType: update.isBid ? 'Bid' : 'Offer',
  OrderDerived: update.isImplied ? 'T' : 'F',
  OrderQuantity: market.lot,
});

function describeActivity(market: WindowMarket, update: Update, index: number) {
  const sides = update.counterParty ? [update.maker.name, update.counterParty.name] : ['', ''];
  const [Buyer, Seller] = update.isBid ? sides : sides.toReversed();
  return {
    ...describeOrder(market, update),
    OrderId: String(update.orderId),
    OrderSequence: String(index + 1),
    PriceUnit: 'USD',
    Buyer,
    Seller,
  };
}

/** Lists each trade once, under the maker of the order. */
function describeStrips(market: WindowMarket, updates: readonly Update[]) {
  const strips = [...new Set(updates.map(({ strip }) => strip))];
  return strips.map((Strip) => {
    const ofStrip = updates.filter(({ strip }) => strip === Strip);
    const makers = [...new Set(ofStrip.map(({ maker }) => maker))];
    const MarketMakers = makers.map((maker) => ({
      MarketMaker: maker.name,
      Data: ofStrip
        .filter((update) => update.maker === maker)
        .map((update) => ({
          ...describeOrder(market, update),
          MarketMakerMnemonic: maker.mnemonic,
          OrderState: update.state,
          CounterParty: update.counterParty?.name ?? '',
          CounterPartyMnemonic: update.counterParty?.mnemonic ?? '',
          LotSize: market.lot,
          Market: market.Market,
        })),
    }));
    return { Strip, MarketMakers };
  });
}

type MOCOptions = {
  /** Whether today's windows count as over at any hour. */
  isAfterClose: boolean;
};

/** The market on close, with the orders that have been placed by now. */
export function registerMOC(
  server: FastifyInstance,
  { library }: Service,
  { isAfterClose }: MOCOptions,
) {
  const path = `${basePrefixes.Tavrin}/search`;

  function findWindow({ market: name, orderdate }: WindowQuery['Querystring']) {
    const market = windowMarkets.find(({ Market }) => Market === name);
    const price = market && library.priceDesk.find(market.symbol);
    const day = Date.parse(`${orderdate}T00:00:00Z`);
    // Allows one day more, as it may already be tomorrow where the reader is.
    if (!market || !price || !(day <= Date.now() + DAY)) return undefined;
    // What was reported of a window stays as it is, so its price is that of its beginning.
    const start = Date.parse(`${orderdate}T${market.window.StartTime}Z`);
    const history = library.priceDesk.getHistoryAt(price, start);
    const level = history.findLast((assessment) => assessment.day <= day)?.value;
    if (level === undefined) return undefined;
    const now = isAfterClose ? Infinity : Date.now();
    const updates = playWindow(market, day, level).filter(({ time }) => time <= now);
    return { market, updates, Metadata: [market.window] };
  }

  server.get<{ Querystring: { filterType?: string } }>(
    `${path}/v1/search/markets`,
    async ({ query }) =>
      windowMarkets
        .filter(({ hasPositions }) => hasPositions || query.filterType !== 'MOCPositionChart')
        .map(({ Market, Title }) => ({ Market, Title })),
  );

  server.get<WindowQuery>(`${path}/v2/chart/tradedataBOT`, async ({ query }) => {
    const found = findWindow(query);
    if (!found) return { TradeDataBOT: [], Metadata: [] };
    const { market, updates, Metadata } = found;
    const TradeDataBOT = updates.map((update, index) => describeActivity(market, update, index));
    return { TradeDataBOT, Metadata };
  });

  server.get<WindowQuery>(`${path}/v2/chart/tradedata`, async ({ query }) => {
    const found = findWindow(query);
    if (!found) return { TradeData: [], Metadata: [] };
    return { TradeData: describeStrips(found.market, found.updates), Metadata: found.Metadata };
  });
}
