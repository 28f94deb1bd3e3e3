import { orNA, sendEvent } from '@/services/usage/eventParts';

import type { TrackedSymbol } from './chartingPageTypes';

const QUIET_TIME = 5000;

type Place = { location: string; location_name: string };

export const CURVES_LOCATION = 'Forwards & Futures Charting Tool';

export const trackPlot = (symbol: TrackedSymbol, place: Place) =>
  void sendEvent('symbol', () => ({
    interaction_type: 'plot',
    interaction_detail: 'user_click',
    symbol: orNA(symbol.name.split('_', 1)[0]),
    ...place,
    market_data_category: orNA(symbol.market_data_category),
    description: orNA(symbol.description),
    geography: orNA(symbol.delivery_region),
    commodity: orNA(symbol.commodity),
  }));

/** Reports the symbols that one chart plots, each at most once in a while. */
export function createSymbolTracker() {
  const lastTimes = new Map<string, number>();

  return (symbol: TrackedSymbol, place: Place) => {
    if (Date.now() - (lastTimes.get(symbol.name) ?? -Infinity) < QUIET_TIME) return;
    lastTimes.set(symbol.name, Date.now());
    trackPlot(symbol, place);
  };
}
