import { horizons, numbered } from '../timeSeries';

/** Thousands of barrels a day, by destination and origin. */
type Routes = Record<string, Record<string, number>>;

const products: Record<string, Routes> = {
  'Crude oil': {
    'Asia Pacific': {
      'Middle East': 14_600,
      Eurasia: 3900,
      Africa: 1900,
      'Latin America': 1800,
      'North America': 1750,
    },
    Europe: {
      Africa: 2350,
      'North America': 2000,
      Eurasia: 1850,
      'Middle East': 1500,
      'Latin America': 950,
    },
    'North America': { 'Latin America': 1450, 'Middle East': 560, Africa: 340 },
    'Latin America': { 'North America': 260, Africa: 130 },
    Africa: { 'Middle East': 310 },
  },
  'Diesel and Gasoil': {
    Europe: { 'Middle East': 520, 'North America': 290, 'Asia Pacific': 240 },
    'Latin America': { 'North America': 780, Eurasia: 170 },
    Africa: { 'Middle East': 430, Eurasia: 280 },
  },
  'Fuel Oil and Resid': {
    'Asia Pacific': { 'Middle East': 560, Eurasia: 490, Europe: 160 },
    'North America': { 'Latin America': 210 },
  },
  Gasoline: {
    'North America': { Europe: 380 },
    'Latin America': { 'North America': 720 },
    Africa: { Europe: 470, 'Middle East': 180 },
  },
  Kerojet: {
    Europe: { 'Middle East': 370, 'Asia Pacific': 190 },
    'North America': { 'Asia Pacific': 110 },
  },
};

/** With these there are nine regions a flow, as many as charts and tables must have room for. */
const smallerRegions: Routes = {
  'Middle East': { Eurasia: 65 },
  Eurasia: { Africa: 25 },
  'Indian Subcontinent': { 'Middle East': 3900, Eurasia: 1650 },
  'Caribbean & Central America': { 'North America': 110 },
};

export const tradeFlows = numbered(
  'FLOW',
  [...Object.entries(products), ['Crude oil', smallerRegions] as const].flatMap(
    ([productName, routes]) =>
      Object.entries(routes).flatMap(([to, origins]) =>
        Object.entries(origins).flatMap(([from, barrels]) => {
          // Slightly less is unloaded than was loaded, due to losses and storage on the way.
          const flows = {
            Exports: 1.015 * barrels,
            Imports: barrels,
            'Net Imports': barrels - (routes[from]?.[to] ?? 0),
          };
          // If two regions trade both ways, only one of them has net imports.
          return Object.entries(flows)
            .filter(([, level]) => level > 0)
            .flatMap(([flowName, level]) =>
              horizons.map(({ term, step, span }) => ({
                name: `${productName} ${flowName.toLowerCase()}, ${from} to ${to}`,
                dataType: 'Flow Volume',
                provider: `Oil Trade Flows ${term}`,
                sector: ['Crude Oil', 'Refined Products'],
                market: `${productName} ${from} ${to}`,
                geography: [to],
                uom: 'kb/d',
                step,
                span,
                level,
                growth: to === 'Europe' || to === 'North America' ? -0.012 : 0.011,
                season: 0.035,
                peak: to === 'Asia Pacific' ? 1 : 7,
                swing: 0.05,
                noise: 0.03,
                facets: { productName, flowName, regionNameFrom: from, regionNameTo: to },
              })),
            );
        }),
      ),
  ),
);
