import { listVintages, startOf } from '../calendar';
import { type Choice, numbered, type Point, type Seed } from '../timeSeries';

const outlook = {
  provider: 'Crude Oil Outlook',
  sector: ['Crude Oil'],
  step: 'Monthly',
  span: [-36, 12],
  uom: 'kb/d',
} satisfies Partial<Seed>;

/** A forecast begins with the month of its issue, and reaches a year ahead. */
function withinIssue({ time, value }: Point, { vintage = listVintages()[0] }: Choice) {
  const issue = Date.parse(vintage ?? '');
  const isWithin = time >= startOf('Monthly', issue) && time <= startOf('Monthly', issue, 12);
  return isWithin ? value : undefined;
}

/**
 * Neither a month with which a table begins, nor a recent one, nor one ahead has a figure, though all
 * are listed.
 */
function withGaps({ time, value }: Point) {
  const gaps = [-35, -2, 2].map((months) => startOf('Monthly', Date.now(), months));
  return gaps.includes(time) ? NaN : value;
}

/**
 * Forecasts that are less tidy than the other series, so that tables and charts meet what analysts
 * publish: two issues of a forecast in one answer, months without a figure among the others, for an
 * amount and for a price, and a product of which there is none.
 */
export const oilOutlooks = numbered('OTLK', [
  {
    ...outlook,
    name: 'Caspian crude production outlook',
    geography: ['Caspian Region'],
    level: 2150,
    growth: 0.02,
    issues: 2,
    facets: { commodity: 'Crude Oil', measure: 'production' },
    adjust: withinIssue,
  },
  {
    ...outlook,
    name: 'Indian refinery intake',
    geography: ['India'],
    level: 5300,
    season: 0.03,
    facets: { commodity: 'Crude Oil', measure: 'intake' },
    adjust: withGaps,
  },
  {
    ...outlook,
    name: 'Caspian Light price outlook',
    geography: ['Caspian Region'],
    uom: 'BBL',
    currency: 'USD',
    level: 74,
    swing: 0.08,
    decimals: 2,
    facets: { commodity: 'Crude Oil', measure: 'price' },
    adjust: withGaps,
  },
  {
    ...outlook,
    name: 'European shale oil production',
    geography: ['Europe'],
    level: 0,
    facets: { commodity: 'Shale Oil', measure: 'production' },
  },
]);
