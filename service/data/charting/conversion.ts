import { DAY } from '../durations';

/** What one unit of each currency usually costs in dollars. */
const dollars: Record<string, number> = {
  USD: 1,
  EUR: 1.08,
  GBP: 1.27,
  CNY: 0.138,
  JPY: 0.0066,
  SGD: 0.745,
  CAD: 0.73,
  BRL: 0.18,
};

/** Currencies that are a hundredth of another, such as pence. */
const hundredths: Record<string, string> = { GBp: 'GBP', USc: 'USD' };

export const currencyCodes = [...Object.keys(dollars), ...Object.keys(hundredths)];

/** The rates swing slowly around their usual level, each in its own time. */
function getRate(currency: string, day: number): number {
  const whole = hundredths[currency];
  if (whole) return getRate(whole, day) / 100;
  const place = Object.keys(dollars).indexOf(currency);
  const days = day / DAY;
  const swing =
    place === 0
      ? 0
      : 0.05 * Math.sin(days / (140 + 17 * place) + place) + 0.01 * Math.sin(days / 11 + 2 * place);
  return (dollars[currency] ?? Number.NaN) * (1 + swing);
}

/** The size of each unit, by category: in litres, in kilograms, in gigajoules and so on. */
export const unitCategories: Record<string, Record<string, number>> = {
  Volume: { BBL: 158.987_294_928, GAL: 3.785_411_784, CBM: 1000, LTR: 1 },
  Weight: { MT: 1000, DMT: 1000, ST: 907.184_74, KG: 1, LB: 0.453_592_37, kt: 1_000_000 },
  Energy: { MMBTU: 1.055_055_853, MWH: 3.6, GJ: 1, THERM: 0.105_505_585_3, GWh: 3600 },
  Flow: { 'kb/d': 158.987_294_928, 'mcm/d': 1_000_000 },
};

export type Terms = {
  currency: string;
  uom: string;
  sector?: string;
  /** A name that tells the oil products apart. */
  goods?: string;
};

/** Barrels in a tonne of the oil products. */
const productsPerTonne: readonly [goods: RegExp, barrels: number][] = [
  [/fuel oil/i, 6.35],
  [/naphtha/i, 8.9],
  [/gasoline/i, 8.35],
  [/gasoil|ULSD/i, 7.45],
  // Jet, and what is no single product.
  [/(?:)/, 7.88],
];

/** Barrels in a tonne of the oils, which are traded both by volume and by weight. */
function getBarrelsPerTonne({ sector, goods = '' }: Terms) {
  if (sector === 'Crude Oil') return 7.45;
  if (sector !== 'Refined Products') return undefined;
  return productsPerTonne.find(([pattern]) => pattern.test(goods))?.[1];
}

const findCategory = (uom: string) =>
  Object.keys(unitCategories).find((name) => Object.hasOwn(unitCategories[name] ?? {}, uom));

/** The units to which this one can be converted, with their sizes on one common scale. */
function getSizes(terms: Terms): Map<string, number> {
  const { uom } = terms;
  const category = findCategory(uom) ?? '';
  const barrels = getBarrelsPerTonne(terms);
  if (!barrels || !['Volume', 'Weight'].includes(category))
    return new Map(Object.entries(unitCategories[category] ?? { [uom]: 1 }));
  const { Volume = {}, Weight = {} } = unitCategories;
  const kilogramsPerLitre = 1000 / (barrels * (Volume.BBL ?? 1));
  return new Map([
    ...Object.entries(Weight),
    ...Object.entries(Volume).map(([name, litres]) => [name, litres * kilogramsPerLitre] as const),
  ]);
}

/** The units to which all of the series can be converted; with `isAny`, at least one of them. */
export function listUnits(series: readonly Terms[], isAny = false) {
  const sizes = series.map(getSizes);
  const fits = (unit: string) =>
    isAny ? sizes.some((one) => one.has(unit)) : sizes.every((one) => one.has(unit));
  return Object.entries(unitCategories)
    .map(([Category, units]) => ({ Category, UOM: Object.keys(units).filter(fits) }))
    .filter(({ UOM }) => UOM.length > 0);
}

/** The factor for the value of a day. NaN where the units cannot be converted. */
export function createFactor(from: Terms, to: Terms) {
  const sizes = getSizes(from);
  const ratio = (sizes.get(to.uom) ?? Number.NaN) / (sizes.get(from.uom) ?? Number.NaN);
  // A price per unit grows with the unit; an amount counted in units shrinks.
  if (from.currency === 'N/A') return () => 1 / ratio;
  return (day: number) =>
    from.currency === to.currency
      ? ratio
      : (ratio * getRate(from.currency, day)) / getRate(to.currency, day);
}
