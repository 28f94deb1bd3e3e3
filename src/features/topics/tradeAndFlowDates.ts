import { AppConstants } from '@/constants/appConstants';
import type { SymbolMetadata } from '@/records/prices/types';
import { DAY } from '@/utils/durations';
import { formatPattern } from '@/utils/formatPattern';
import { readDate } from '@/utils/readDate';

import type { FlowRange, TopicPageName, TradeAndFlowDates } from './types';

type DateSymbols = { tradeDateSymbol: string; flowDateSymbol?: string };

type DatedPage = { serviceLine: string; commodity: string; tabName?: string; header: DateSymbols };

const gas = (
  commodity: string,
  tabName: string | undefined,
  tradeDateSymbol: string,
  flowDateSymbol: string,
): DatedPage => ({
  serviceLine: 'Americas Gas',
  commodity,
  tabName,
  header: { tradeDateSymbol, flowDateSymbol },
});

const hydrogen = (commodity: string): DatedPage[] =>
  Object.entries({
    'N. America Hydrogen': 'IGYBL00',
    'Europe Hydrogen': 'HWNMA00',
    'Asia Pacific Hydrogen': 'IGYFV00',
  }).map(([tabName, tradeDateSymbol]) => ({
    serviceLine: 'Energy Transition',
    commodity,
    tabName,
    header: { tradeDateSymbol },
  }));

/** The pages that show when their prices were traded, and the symbols that have these dates. */
export const TradeAndFlowDateConfig: readonly DatedPage[] = [
  gas('Americas Gas', undefined, 'IGBBL00', 'IGBBL21'),
  gas('Tavrin Daily Prices', 'Tavrin Final Daily', 'IGBBL00', 'IGBBL21'),
  gas('Tavrin Daily Prices', 'GIA Prices', 'IGBBL00', 'IGBBL21'),
  gas('Tavrin Daily Prices', 'Preliminary Daily', 'PXBBL20', 'POBBL22'),
  gas('ICE Prices', 'ICE Daily', 'JAABD00', 'JAABD21'),
  gas('Mexico Prices', undefined, 'IGBEE00', 'IGBEE21'),
  ...hydrogen('Hydrogen'),
  ...hydrogen('Hydrogen Assessments'),
  {
    serviceLine: 'Americas Power',
    commodity: 'Hourly Prices',
    header: { tradeDateSymbol: 'MCRTH01' },
  },
];

export const findDateSymbols = ({ serviceline, commodity }: TopicPageName, gridId: string) =>
  TradeAndFlowDateConfig.find(
    (page) =>
      serviceline.includes(page.serviceLine) &&
      commodity.includes(page.commodity) &&
      gridId.includes(page.tabName ?? ''),
  )?.header;

type Answer = Pick<SymbolMetadata, 'Symbol' | 'AssessedDatetime'> & { error?: unknown };

const readAssessed = ({ AssessedDatetime, error }: Answer) =>
  AssessedDatetime && !error ? readDate(AssessedDatetime, { inUTC: true }) : Number.NaN;

const toShown = (time: number) => formatPattern(time, AppConstants.DATE_INPUT_FORMAT, 0);
const toKept = (time: number) => formatPattern(time, AppConstants.TRADE_FLOW_DATE_FORMAT, 0);

/**
 * Products that were traded on one day are delivered from the next day until the date of the flow
 * symbol.
 */
export function getUpdatedTradeFlowDate(
  flowDateContext: FlowRange[],
  trade: Answer,
  flow?: Answer,
): TradeAndFlowDates {
  const traded = readAssessed(trade);
  const end = flow ? readAssessed(flow) : traded;
  if (Number.isNaN(traded) || Number.isNaN(end)) return { error: true, flowDateContext };
  const tradeDate = toShown(traded);
  if (!flow) return { error: false, tradeDate, flowDateContext };

  const start = Math.min(traded + DAY, end);
  const range = { symbol: flow.Symbol, flowDateStart: toKept(start), flowDateEnd: toKept(end) };
  const isOwn = ({ symbol }: FlowRange) => symbol === range.symbol;
  return {
    error: false,
    tradeDate,
    flowDateStart: toShown(start),
    flowDateEnd: toShown(end),
    flowDateContext: flowDateContext.some(isOwn)
      ? flowDateContext.map((held) => (isOwn(held) ? range : held))
      : [range],
  };
}

type ShownDates = Pick<TradeAndFlowDates, 'tradeDate' | 'flowDateStart' | 'flowDateEnd'>;

export function describeDates({ tradeDate, flowDateStart, flowDateEnd }: ShownDates) {
  const until = flowDateEnd && flowDateEnd !== flowDateStart ? ` - ${flowDateEnd}` : '';
  return [
    tradeDate ? `Trade Date: ${tradeDate}` : '',
    flowDateStart ? `Flow Date: ${flowDateStart}${until}` : '',
  ].join('\n');
}
