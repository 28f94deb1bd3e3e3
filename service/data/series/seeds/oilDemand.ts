import { numbered, shortTerm } from '../timeSeries';

const products = [
  { name: 'Gasoil/Diesel', season: 0.03, peak: 11 },
  { name: 'Motor Gasoline: Fin. And Blen. Comp.', season: 0.045, peak: 7 },
  { name: 'Jet Fuel Kerosene', season: 0.08, peak: 8 },
  { name: 'Naphtha', season: 0.04, peak: 2 },
  { name: 'Residual Fuel Oil', season: 0.05, peak: 7 },
];

/** The region, the yearly growth, and thousands of barrels a day of each product. */
const countries: Record<string, [string, number, ...number[]]> = {
  China: ['Eastern Asia', 0.018, 3650, 3700, 900, 2250, 620],
  Japan: ['Eastern Asia', -0.021, 700, 750, 440, 580, 220],
  'South Korea': ['Eastern Asia', 0.002, 450, 260, 190, 1210, 140],
  India: ['Southern Asia', 0.041, 1850, 940, 200, 330, 130],
  Pakistan: ['Southern Asia', 0.012, 140, 175, 12, 8, 35],
  Indonesia: ['South-Eastern Asia', 0.028, 620, 640, 80, 60, 30],
  'United States': ['Northern America', 0.002, 3850, 8950, 1700, 130, 290],
  Canada: ['Northern America', 0.004, 560, 770, 160, 25, 30],
  Brazil: ['South America', 0.017, 1160, 1020, 120, 140, 90],
  Germany: ['Western Europe', -0.016, 950, 480, 200, 250, 40],
  France: ['Western Europe', -0.012, 790, 250, 160, 110, 30],
  'Saudi Arabia': ['Middle East', 0.014, 610, 520, 90, 30, 640],
  // Uses neither naphtha nor fuel oil: rows whose values are all 0.
  Switzerland: ['Western Europe', -0.01, 95, 46, 38, 0, 0],
};

export const oilDemand = numbered(
  'DMND',
  Object.entries(countries).flatMap(([countryName, [regionName, growth, ...levels]]) =>
    products.map(({ name: productName, season, peak }, place) => ({
      ...shortTerm,
      name: `${countryName} ${productName} demand`,
      dataType: 'Demand',
      provider: 'Energy Demand Short Term',
      sector: ['Crude Oil', 'Refined Products'],
      geography: [regionName, countryName],
      uom: 'kb/d',
      level: levels[place] ?? 0,
      growth,
      season,
      peak: regionName === 'South America' ? peak + 6 : peak,
      noise: 0.015,
      facets: { regionName, countryName, productName },
    })),
  ),
);
