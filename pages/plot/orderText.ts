import type { PlotPoint } from '@/utils/highchartProperties';

/** The exchange, which stands for whoever has traded through it. */
const EXCHANGE = 'ICE';

/** What the tooltip says of an order; nothing unless it stands or has traded. */
export function getOrderText(point: PlotPoint): string | undefined {
  const { MarketMakerMnemonic = '', CounterPartyMnemonic = '', OrderType = '', y } = point;
  const maker = `${MarketMakerMnemonic} ${point.OrderDerived ? 'Implied' : ''}`;
  if (point.OrderState === 'active') return `${maker} ${OrderType} $${y}`;
  if (point.OrderState !== 'consummated') return undefined;
  const other = CounterPartyMnemonic === EXCHANGE ? 'Market' : CounterPartyMnemonic;
  return `${maker} ${OrderType === 'Bid' ? 'Bid hit' : 'Offer lifted'} by ${other} $${y}`;
}
