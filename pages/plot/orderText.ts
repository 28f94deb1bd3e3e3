import type { PlotPoint } from '@/utils/highchartProperties';

/** The exchange, which appears in place of the real counterparty. */
const EXCHANGE = 'ICE';

/** The tooltip of an order; undefined unless the order is active or has traded. */
export function getOrderText(point: PlotPoint): string | undefined {
  const { MarketMakerMnemonic = '', CounterPartyMnemonic = '', OrderType = '', y } = point;
  const maker = `${MarketMakerMnemonic} ${point.OrderDerived ? 'Implied' : ''}`;
  if (point.OrderState === 'active') return `${maker} ${OrderType} $${y}`;
  if (point.OrderState !== 'consummated') return undefined;
  const other = CounterPartyMnemonic === EXCHANGE ? 'Market' : CounterPartyMnemonic;
  return `${maker} ${OrderType === 'Bid' ? 'Bid hit' : 'Offer lifted'} by ${other} $${y}`;
}
