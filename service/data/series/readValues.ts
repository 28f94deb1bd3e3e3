import { cutPage } from '../../paging';
import { createFactor } from '../charting/conversion';
import { DAY } from '../durations';
import { listVintages, startOf, type Step, steps, writeDate, YEAR } from './calendar';
import { combine, groupBy } from './groups';
import type { Choice, Point, TimeSeries } from './timeSeries';

/** How a request wants the values of series. */
export type Reading = Choice & {
  from?: string;
  to?: string;
  /** Only the newest value. */
  isCurrent?: boolean;
  uom?: string;
  currency?: string;
  frequency?: string;
  /** "Total" or "Average", for a coarser frequency. */
  aggregate?: string;
  /** "Raw", "Change" or "ChangePercentage". */
  view?: string;
};

/** The requested step, but never finer than that of the series. */
function getStep({ item }: TimeSeries, frequency: string | undefined): Step {
  const asked = steps.findIndex((step) => step === (frequency === 'Annual' ? 'Yearly' : frequency));
  return steps[Math.max(asked, steps.indexOf(item.dataFrequency))] ?? item.dataFrequency;
}

/** A series that cannot be converted to the unit has no values. */
function convert({ item }: TimeSeries, points: Point[], { uom, currency }: Reading) {
  if (!uom && !currency) return points;
  const own = {
    uom: item.uom,
    currency: item.currency ?? 'N/A',
    sector: item.sector[0],
    goods: item.mediumDescription,
  };
  const getFactor = createFactor(own, { uom: uom || own.uom, currency: currency || own.currency });
  return points
    .map((point) => ({ ...point, factor: getFactor(point.time) }))
    .filter(({ factor }) => !Number.isNaN(factor))
    .map(({ time, value, factor }) => ({ time, value: value * factor }));
}

function toView(points: Point[], view = 'Raw') {
  if (view === 'Raw') return points;
  return points.slice(1).map(({ time, value }, place) => {
    const before = points[place]?.value ?? value;
    return { time, value: view === 'Change' ? value - before : 100 * (value / before - 1) };
  });
}

/**
 * The points that are dated on one of these days. A month is dated on its first day, so one that
 * begins before `from` is not among them.
 */
function within(points: Point[], { from, to }: Reading) {
  const start = from ? startOf('Daily', Date.parse(from)) : -Infinity;
  const end = to ? startOf('Daily', Date.parse(to)) + DAY : Infinity;
  return points.filter(({ time }) => time >= start && time < end);
}

/** The issues that an answer holds, each as a series of its own, the newest first. */
export const listIssues = (series: readonly TimeSeries[], { vintage }: Choice) =>
  series.flatMap((one): TimeSeries[] =>
    vintage || !one.issues
      ? [one]
      : listVintages()
          .slice(0, one.issues)
          .map((issue) => ({
            ...one,
            issue,
            getPoints: (choice) => one.getPoints({ ...choice, vintage: issue }),
          })),
  );

export function readPoints(series: TimeSeries, reading: Reading) {
  const step = getStep(series, reading.frequency);
  const converted = convert(series, series.getPoints(reading), reading);
  const points =
    step === series.item.dataFrequency
      ? converted
      : combine(converted, reading.aggregate !== 'Total', (time) => startOf(step, time));
  const shown = within(toView(points, reading.view), reading);
  const decimals = Math.max(series.decimals, reading.uom || reading.currency ? 3 : 2);
  return (reading.isCurrent ? shown.slice(-1) : shown).map(({ time, value }) => ({
    time,
    date: writeDate(time, step),
    value: +value.toFixed(decimals),
  }));
}

/**
 * One page of the values of all series together, oldest first: the next page continues each series.
 */
export function readPage(
  series: readonly TimeSeries[],
  reading: Reading,
  paging: { page?: number; pageSize: number },
) {
  const values = series
    .flatMap((one) => readPoints(one, reading).map((point) => ({ one, point })))
    .sort((a, b) => a.point.time - b.point.time);
  const { Items, ...page } = cutPage(values, paging);
  const byOwner = groupBy(Items, ({ one }) => one);
  const rows = series.flatMap((one) => {
    const points = byOwner.get(one)?.map(({ point }) => point);
    return points ? [{ series: one, points }] : [];
  });
  return { ...page, rows };
}

/** "06/05/2024". */
export function getAsOfDate({ vintage, referenceYear }: Choice) {
  const day = referenceYear ? `${referenceYear}-06-30` : vintage || listVintages()[0] || '';
  return `${day.slice(5, 7)}/${day.slice(8, 10)}/${day.slice(0, 4)}`;
}

/** The compound annual growth over the requested period, in per cent. */
export function getGrowthRate(series: TimeSeries, reading: Reading) {
  const points = readPoints(series, { ...reading, view: 'Raw' }).filter(
    ({ value }) => !Number.isNaN(value),
  );
  const [first, last] = [points[0], points.at(-1)];
  if (!first || !last || first === last) return '';
  const rate = (last.value / first.value) ** (YEAR / (last.time - first.time)) - 1;
  return Number.isFinite(rate) ? +(100 * rate).toFixed(2) : '';
}
