import { readUnit } from '../../prices/createPrices';
import { listSymbols } from '../../prices/listSymbols';
import { YEAR } from '../calendar';
import { horizons, numbered, type Seed } from '../timeSeries';

const seasons: Record<string, [season: number, peak: number]> = {
  LNG: [0.1, 1],
  'European Gas': [0.11, 1],
  'European Power': [0.15, 1],
  Agriculture: [0.04, 5],
};

/** The analysts' alternative scenarios, with the yearly change of prices in each. */
const altViews = { 'Tight Supply': 0.09, 'Weak Demand': -0.11 };
const sectorsWithAltViews = ['Crude Oil', 'LNG'];

const baseCases = listSymbols(1)
  .filter(({ isBenchmark }) => isBenchmark)
  .flatMap(({ symbol, name, market: { sector }, region, commodity, unit, level, decimals }) => {
    const { Currency, UOM } = readUnit(unit);
    const [season, peak] = seasons[sector] ?? [0.02, 7];
    return horizons.map(({ term, step, span }) => ({
      name,
      dataType: 'Price Forecast',
      provider: `Price Forecast ${term}`,
      sector: [sector],
      market: sector,
      geography: [region],
      uom: UOM || 'N/A',
      currency: Currency,
      step,
      span,
      level,
      season,
      peak,
      growth: 0.012,
      swing: 0.08,
      noise: 0.025,
      decimals: Math.min(decimals, 2),
      facets: { groupName: `${sector} Benchmarks`, commodity, view: 'Base Case' },
      details: { priceSymbol: symbol, priceName: name },
    }));
  });

const altCases = baseCases
  .filter(({ market }) => sectorsWithAltViews.includes(market))
  .flatMap((base) =>
    Object.entries(altViews).map(([view, change]): Omit<Seed, 'key'> => ({
      ...base,
      name: `${base.name} (${view})`,
      dataType: 'AltView Price Forecast',
      provider: `AltView ${base.provider}`,
      facets: { ...base.facets, groupName: 'AltView Scenarios', view },
      // The scenarios drift apart from today on, and settle after some years.
      adjust: ({ time, value }) =>
        value * (1 + 3 * change * Math.tanh(Math.max(0, time - Date.now()) / (2 * YEAR))),
    })),
  );

export const priceForecasts = [...numbered('FCST', baseCases), ...numbered('ALTV', altCases)];
