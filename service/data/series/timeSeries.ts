import { createRandom } from '../random';
import type { Entry } from '../search/entry';
import { toSearchText } from '../search/query';
import { listVintages, startOf, type Step, YEAR } from './calendar';

/** The value is NaN if it is not known. */
export type Point = { time: number; value: number };

/** Variants of one series among which a request can choose. */
export type Choice = { vintage?: string; referenceYear?: string };

/** A series of the analysts: one measure for one market and region. */
export type TimeSeries = Entry & {
  item: {
    key: string;
    hashKey: string;
    shortKey: string;
    description: string;
    shortDescription: string;
    mediumDescription: string;
    /** The name of the data set, which queries and tables call "provider". */
    dataType: string;
    provider: string;
    sector: string[];
    geography: string[];
    uom: string;
    currency?: string;
    dataFrequency: Step;
    metadata: Record<string, string>;
  };
  /** The fields by which its data set can be filtered and grouped. */
  facetNames: string[];
  decimals: number;
  /** How many issues an answer holds if none is asked for; otherwise only the newest. */
  issues?: number;
  /** The day of the issue, if an answer holds several. */
  issue?: string;
  getPoints(choice?: Choice): Point[];
};

/** How a measure moves around today's value. All but `level` are fractions of it. */
export type Course = {
  level: number;
  /** Per year. */
  growth?: number;
  season?: number;
  /** The month of the seasonal peak, from 1. */
  peak?: number;
  /** The size of the market's slow cycles. */
  swing?: number;
  /** The random change from one value to the next; forecasts have none. */
  noise?: number;
};

export type Seed = Course & {
  key: string;
  name: string;
  /** A name that is unique within the data set. */
  fullName?: string;
  /** The name of the data set in templates; widgets use `provider`. */
  dataType?: string;
  provider: string;
  sector: string[];
  geography: string[];
  uom: string;
  currency?: string;
  step: Step;
  /** The first and the last step, counted from the present one. */
  span: readonly [number, number];
  decimals?: number;
  facets: Record<string, string>;
  /** Metadata that is shown, but cannot be filtered. */
  details?: Record<string, string>;
  /** Fields of which a request can choose a value, for one and the same series. */
  offers?: Record<string, readonly string[]>;
  /** Series of the same market move together. */
  market?: string;
  issues?: number;
  /** Changes a calculated value; undefined leaves the point out. */
  adjust?: (point: Point, choice: Choice) => number | undefined;
};

const { cos, exp, PI, sin } = Math;

function createPoints(seed: Seed, choice: Choice): Point[] {
  const { level, growth = 0, season = 0, peak = 1, swing = 0.02, noise = 0.008 } = seed;
  const now = Date.now();
  const random = createRandom(seed.market ?? seed.key);
  const waves = [4.3, 1.9, 0.7].map((years) => ({ years, phase: 2 * PI * random.next() }));
  const getSwing = (time: number) =>
    waves.reduce(
      (sum, { years, phase }) => sum + (years / 4) * sin((2 * PI * time) / (years * YEAR) + phase),
      0,
    );
  const today = getSwing(now);
  const isRevised = choice.vintage && choice.vintage !== listVintages()[0];
  const revision = isRevised ? 0.04 * (createRandom(seed.key + choice.vintage).next() - 0.5) : 0;

  const points: Point[] = [];
  for (let place = seed.span[0]; place <= seed.span[1]; place += 1) {
    const time = startOf(seed.step, now, place);
    const isYearly = seed.step === 'Yearly';
    const distance =
      (growth * (time - now)) / YEAR +
      (isYearly ? 0 : season * cos(2 * PI * (time / YEAR - (peak - 1) / 12))) +
      (isYearly ? 0.3 : 1) * swing * (getSwing(time) - today) +
      (place > 0 ? 0 : noise * (2 * createRandom(`${seed.key} ${time}`).next() - 1));
    const plain = level * exp(distance + revision);
    const value = seed.adjust ? seed.adjust({ time, value: plain }, choice) : plain;
    if (value !== undefined) points.push({ time, value: +value.toFixed(seed.decimals ?? 1) });
  }
  return points;
}

const inCapitals = ['uom', 'padd'];

/** The facet of a field: "ProductName" for "productName". */
export const toFacetName = (field: string) =>
  inCapitals.includes(field) ? field.toUpperCase() : field.charAt(0).toUpperCase() + field.slice(1);

export function createSeries(seed: Seed): TimeSeries {
  const { key, name, fullName = name, provider, sector, geography, uom, currency, step } = seed;
  const facetNames = ['geography', ...Object.keys(seed.facets)].map(toFacetName);
  const metadata = {
    geography: geography.at(-1) ?? '',
    uom,
    ...(currency && { currency }),
    ...seed.details,
    ...seed.facets,
  };
  const fields = new Map<string, readonly string[]>(
    Object.entries({
      frequency: step === 'Yearly' ? 'Long Term' : 'Short Term',
      ...metadata,
      ...seed.offers,
      key,
      hashKey: key,
      description: fullName,
      dataType: seed.dataType ?? provider,
      provider,
      sector,
      geography,
      aggregation: facetNames,
    }).map(([field, value]) => [field.toLowerCase(), [value].flat()]),
  );
  const mediumDescription = `${fullName}, ${step.toLowerCase()}`;
  return {
    time: 0,
    text: toSearchText(`${key} ${mediumDescription} ${sector.join(' ')} ${provider}`),
    values: (field) =>
      /^pointintime$/i.test(field) ? listVintages() : (fields.get(field.toLowerCase()) ?? []),
    item: {
      key,
      hashKey: key,
      shortKey: key,
      description: `${mediumDescription}, in ${currency ? `${currency}/` : ''}${uom}`,
      shortDescription: name,
      mediumDescription,
      dataType: provider,
      provider,
      sector,
      geography,
      uom,
      currency,
      dataFrequency: step,
      metadata,
    },
    facetNames,
    decimals: seed.decimals ?? 1,
    issues: seed.issues,
    getPoints: (choice = {}) => createPoints(seed, choice),
  };
}

/** Numbers the seeds of a data set to give them keys. */
export const numbered = (prefix: string, seeds: Omit<Seed, 'key'>[]): Seed[] =>
  seeds.map((seed, place) => ({ ...seed, key: `${prefix}${String(place + 1).padStart(5, '0')}` }));

export const shortTerm = { term: 'Short Term', step: 'Monthly', span: [-84, 12] } as const;
export const longTerm = { term: 'Long Term', step: 'Yearly', span: [-10, 20] } as const;
export const horizons = [shortTerm, longTerm];
