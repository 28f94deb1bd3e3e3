import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import {
  playWindow,
  toTime,
  type Update,
  type WindowMarket,
  windowMarkets,
} from '../data/closingWindow';
import { DAY } from '../data/durations';
import type { Price } from '../data/prices/createPrices';
import type { Service } from '../service';

type WindowQuery = {
  Querystring: { market?: string; orderdate?: string; isCumulative?: string };
};

/** Partials add up to cargoes over this many days, the asked one included. */
const CUMULATED_DAYS = 5;

/** Who tries the app in the morning of any day finds a window that has begun already. */
const earlyTimes = { StartTime: '00:00:00', EndTime: '00:30:00' };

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

  const getNow = () => (isAfterClose ? Infinity : Date.now());

  /** The window of a day as far as it has got. Until that of today begins, there is an early one. */
  function playDay(listed: WindowMarket, price: Price, day: number) {
    const hasBegun = toTime(day, listed.window.StartTime) <= getNow();
    const market = hasBegun ? listed : { ...listed, window: { ...listed.window, ...earlyTimes } };
    // What was reported of a window stays as it is, so its price is that of its beginning.
    const start = toTime(day, market.window.StartTime);
    const history = library.priceDesk.getHistoryAt(price, start);
    const level = history.findLast((assessment) => assessment.day <= day)?.value;
    if (level === undefined) return undefined;
    const updates = playWindow(market, day, level).filter(({ time }) => time <= getNow());
    return { market, updates, Metadata: [market.window] };
  }

  function findWindow({ market: name, orderdate, isCumulative }: WindowQuery['Querystring']) {
    const market = windowMarkets.find(({ Market }) => Market === name);
    const price = market && library.priceDesk.find(market.symbol);
    const day = Date.parse(`${orderdate}T00:00:00Z`);
    // Allows one day more, as it may already be tomorrow where the reader is.
    if (!market || !price || !(day <= Date.now() + DAY)) return undefined;
    const found = playDay(market, price, day);
    if (!found || isCumulative !== 'true') return found;

    const strips = new Set(found.updates.map(({ strip }) => strip));
    const earlier = Array.from({ length: CUMULATED_DAYS - 1 }, (_, ago) =>
      playDay(market, price, day - (ago + 1) * DAY),
    ).flatMap((one) => one?.updates ?? []);
    const trades = earlier.filter(({ counterParty, strip }) => counterParty && strips.has(strip));
    return { ...found, updates: [...found.updates, ...trades] };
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
