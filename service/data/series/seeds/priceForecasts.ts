import { createPrices, type Price, readUnit } from '../../prices/createPrices';
import { startOf, type Step, YEAR } from '../calendar';
import { type Choice, horizons, numbered, type Point, type Seed } from '../timeSeries';

const seasons: Record<string, [season: number, peak: number]> = {
  LNG: [0.1, 1],
  'European Gas': [0.11, 1],
  'European Power': [0.15, 1],
  Agriculture: [0.04, 5],
};

/** The analysts' alternative scenarios, with the yearly change of prices in each. */
const altViews = { 'Tight Supply': 0.09, 'Weak Demand': -0.11 };
const sectorsWithAltViews = ['Crude Oil', 'LNG'];

/**
 * A month or a year that had prices when the forecast was published has their average, as in the
 * history of the price.
 */
const withPast =
  (price: Price, step: Step) =>
  ({ time, value }: Point, { vintage }: Choice) => {
    const end = Math.min(startOf(step, time, 1), vintage ? Date.parse(vintage) : Infinity);
    const past = price.history.filter(({ day }) => day >= time && day < end);
    return past.length > 0 ? past.reduce((sum, one) => sum + one.value, 0) / past.length : value;
  };

const baseCases = createPrices(1, Date.now())
  .filter(({ isBenchmark }) => isBenchmark)
  .flatMap((price) => {
    const { symbol, name, market, region, commodity, unit, level, decimals } = price;
    const { sector } = market;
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
      adjust: withPast(price, step),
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
      adjust: (point, choice) =>
        base.adjust(point, choice) *
        (1 + 3 * change * Math.tanh(Math.max(0, point.time - Date.now()) / (2 * YEAR))),
    })),
  );

export const priceForecasts = [...numbered('FCST', baseCases), ...numbered('ALTV', altCases)];
