import { createSeries, numbered, type Seed } from '../timeSeries';

const codes = [
  'BP WL WB WC WE WF WI LX LY MA MB LZ MC MD ME MF IB IC IG IH II IJ KB BK MZ NB',
  'NC NA ND NE NF NG BI MH MJ MK MI ML MM MN MO BG BL NZ AZ AT AU AW AP AJ HW',
].flatMap((line) => line.split(' ').map((letters) => `EIA${letters}00`));

const districts = ['East Coast', 'Midwest', 'Gulf Coast', 'Rocky Mountains', 'West Coast'];

type Measure = [name: string, commodity: string, uom: string, season: number, peak: number];

/** `district` counts from 1; 0 is the whole country. */
function describe([name, commodity, uom, season, peak]: Measure, level: number, district = 0) {
  const region = districts[district - 1] ?? 'United States';
  const padd = district ? `PADD${district}` : '';
  return {
    name: `${name} ${district ? `${region} ${padd}` : 'US Total'}`,
    provider: 'Weekly Petroleum Status',
    sector: ['Crude Oil', 'Refined Products'],
    market: name,
    geography: [region],
    uom,
    step: 'Weekly' as const,
    span: [-12 * 52, -1] as const,
    decimals: uom === '%' ? 1 : 0,
    level,
    season,
    peak,
    swing: uom === 'kb' ? 0.035 : 0.008,
    noise: district ? 0.014 : 0.006,
    facets: { commodity, padd },
    details: { countryName: region },
  } satisfies Omit<Seed, 'key'>;
}

const everywhere = (measure: Measure, ...levels: number[]) => {
  const total = levels.reduce((sum, level) => sum + level);
  return [measure[2] === '%' ? total / levels.length : total, ...levels].map((level, district) =>
    describe(measure, level, district),
  );
};

const stocks = (commodity: string, season: number, peak: number, ...levels: number[]) =>
  everywhere([`${commodity} Stocks`, commodity, 'kb', season, peak], ...levels);

const crude = stocks('Crude Oil', 0.04, 4, 8100, 108_000, 243_000, 23_900, 48_500);
const gasoline = stocks('Gasoline', 0.065, 2, 58_500, 50_800, 84_500, 7700, 29_400);
const distillate = stocks('Distillate', 0.05, 1, 32_500, 29_600, 42_300, 3900, 11_900);

/** The government's weekly figures, which are published as price symbols. */
export const weeklySymbols = [
  ...crude,
  ...gasoline,
  ...distillate,
  ...stocks('Jet Fuel', 0.04, 8, 10_400, 7500, 13_900, 780, 10_900),
  ...stocks('Residual Fuel Oil', 0.05, 4, 5200, 1100, 15_300, 210, 4100),
  ...stocks('Propane', 0.28, 10, 6400, 19_800, 46_500, 2900, 1400),
  ...everywhere(['Refinery Crude Runs', 'Crude Oil', 'kb/d', 0.04, 7], 760, 3900, 8750, 590, 2150),
  ...everywhere(['Refinery Utilization', 'Crude Oil', '%', 0.04, 7], 85, 91, 90, 89, 85),
  describe(['Cushing Crude Oil Stocks', 'Crude Oil', 'kb', 0.12, 4], 27_500, 2),
  describe(['Strategic Reserve Stocks', 'Crude Oil', 'kb', 0, 1], 395_000),
  describe(['Crude Oil Production', 'Crude Oil', 'kb/d', 0.005, 10], 13_300),
].map((seed, place) => {
  const key = codes[place] ?? '';
  return createSeries({ ...seed, key, offers: { code: [key] } });
});

/** Series that the analysts add: the stocks of ethanol, and forecasts of the main stocks. */
export const inventories = [
  ...numbered(
    'INVT',
    stocks('Ethanol', 0.07, 3, 7700, 9300, 4300, 380, 2500).map((seed) => ({
      ...seed,
      dataType: 'Inventory',
    })),
  ),
  ...numbered(
    'DOEF',
    [...crude, ...gasoline, ...distillate]
      .filter(({ facets }) => ['', 'PADD3'].includes(facets.padd))
      .map((seed) => ({
        ...seed,
        name: `${seed.name} Forecast`,
        dataType: 'DoeOilInventory',
        provider: 'Weekly Doe Oil Inventory Forecast',
        span: [seed.span[0], 8],
      })),
  ),
];
