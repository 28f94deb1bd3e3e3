import { markets } from '../../markets/markets';
import { type Seed, shortTerm } from '../timeSeries';

type Balance = {
  uom: string;
  /** How much demand varies over the year. */
  season: number;
  peak: number;
  /** Production and demand. */
  places: Record<string, [number, number]>;
};

const world = (...pairs: [number, number][]) =>
  Object.fromEntries(
    pairs.map((pair, place) => [['Europe', 'United States', 'China', 'Middle East'][place], pair]),
  );

const tonnes = (season: number, peak: number, ...pairs: [number, number][]): Balance => ({
  uom: 'kt',
  season,
  peak,
  places: world(...pairs),
});

const bySector: Record<string, Balance> = {
  'Crude Oil': {
    ...tonnes(0.025, 8, [3100, 11_800], [13_200, 16_100], [4250, 14_700], [25_900, 9300]),
    uom: 'kb/d',
  },
  'Refined Products': {
    ...tonnes(0.03, 8, [12_600, 14_100], [19_300, 18_400], [15_100, 15_900], [9900, 8700]),
    uom: 'kb/d',
  },
  LNG: tonnes(0.14, 1, [390, 8900], [7400, 40], [1900, 6500], [8100, 620]),
  Agriculture: tonnes(0.05, 11, [23_000, 21_500], [38_000, 30_500], [52_000, 57_000], [5600, 9800]),
  Biofuels: tonnes(0.06, 7, [1650, 2050], [5300, 4900], [520, 390], [18, 25]),
  Chemicals: tonnes(0.03, 5, [1450, 1600], [3400, 2900], [3900, 5100], [2800, 1500]),
  Metals: tonnes(0.04, 5, [880, 1250], [160, 570], [4600, 5100], [540, 210]),
  Steel: tonnes(0.06, 5, [10_800, 11_900], [6700, 7600], [84_000, 75_000], [4500, 4900]),
  Shipping: tonnes(0.03, 10, [3500, 3300], [1500, 1700], [1250, 1600], [2100, 1150]),
  'European Gas': {
    uom: 'mcm/d',
    season: 0.42,
    peak: 1,
    places: {
      Germany: [11, 215],
      'United Kingdom': [88, 170],
      Italy: [8, 165],
      France: [2, 90],
      Netherlands: [26, 80],
      Spain: [1, 76],
    },
  },
  'European Power': {
    uom: 'GWh',
    season: 0.11,
    peak: 1,
    places: {
      Germany: [36_500, 38_800],
      France: [44_500, 36_900],
      Italy: [21_800, 26_000],
      'United Kingdom': [20_400, 23_100],
      Spain: [21_700, 20_600],
      Norway: [13_000, 11_400],
    },
  },
};

/** These markets have more detailed series, by product and by stream. */
const oils = ['Crude Oil', 'Refined Products'];

/** What every market produces, uses and trades. */
export const balances: Seed[] = markets.flatMap(({ sector, commodity, serviceLine }) => {
  const balance = bySector[sector];
  if (!balance) throw new Error(`No balance is listed for ${sector}`);
  const { uom, season, peak, places } = balance;

  return Object.entries(places).flatMap(([place, [made, used]], placeNumber) => {
    const bothWays = 0.12 * Math.min(made, used);
    const measures = [
      { measure: 'production', dataType: 'Supply', level: made, season: season / 4 },
      { measure: 'demand', dataType: 'Demand', level: used, season },
      { measure: 'imports', level: bothWays + Math.max(0, used - made), season },
      { measure: 'exports', level: bothWays + Math.max(0, made - used), season: -season / 2 },
    ];
    const region = sector.startsWith('European') ? 'Europe' : place;
    return measures.map(({ measure, dataType, ...course }, measureNumber) => ({
      ...shortTerm,
      ...course,
      key: `TS${serviceLine}${placeNumber + 1}${measureNumber + 1}`,
      name: `${commodity} ${measure}`,
      fullName: `${place} ${commodity} ${measure}`,
      dataType: oils.includes(sector) ? undefined : dataType,
      provider: dataType ? 'Supply and Demand' : 'Trade Flows',
      sector: [sector],
      geography: [...new Set([region, place])],
      uom,
      peak,
      growth: place === 'China' ? 0.025 : 0.004,
      noise: dataType ? 0.012 : 0.05,
      facets: { commodity, measure },
      details: {
        regionName: region,
        countryName: place,
        productName: commodity,
        supplyTypeName: commodity,
        productionTypeName: 'Production',
      },
    }));
  });
});
