import { DAY } from '../durations';
import { createRandom } from '../random';
import { startOf } from '../series/calendar';
import { findSeries } from '../series/catalogue';
import { combine } from '../series/groups';
import type { Point, TimeSeries } from '../series/timeSeries';
import { type Report, writeFigure } from './frame';

const writeDay = (time: number, parts: Intl.DateTimeFormatOptions) =>
  new Date(time).toLocaleDateString('en-GB', { ...parts, timeZone: 'UTC' });
const writeMonth = (time: number) => writeDay(time, { month: 'short', year: 'numeric' });

const toBars = (points: readonly Point[]) =>
  points
    .filter(({ time }) => time >= startOf('Monthly', Date.now(), -17))
    .slice(0, 24)
    .map(({ time, value }) => ({ label: writeMonth(time), value, isForecast: time > Date.now() }));

const addUp = (series: readonly TimeSeries[]) =>
  combine(
    series.flatMap((one) => one.getPoints()),
    false,
  );

function getValue(series: readonly TimeSeries[], monthsAgo = 0) {
  const month = startOf('Monthly', Date.now(), -monthsAgo);
  return addUp(series).find(({ time }) => time === month)?.value ?? 0;
}

function writeChange(series: readonly TimeSeries[]) {
  const change = 100 * (getValue(series) / getValue(series, 12) - 1);
  return `${change < 0 ? '' : '+'}${writeFigure(change, 1)}%`;
}

const listBalances = (sector: string) =>
  findSeries('provider IN ("Supply and Demand","Trade Flows")').filter(({ item }) =>
    item.sector.includes(sector),
  );

const having = (series: readonly TimeSeries[], field: string, value: string) =>
  series.filter(({ item }) => item.metadata[field] === value);

const listValues = (series: readonly TimeSeries[], field: string) => [
  ...new Set(series.map(({ item }) => item.metadata[field] ?? '')),
];

export const listPlaces = (sector: string) => listValues(listBalances(sector), 'countryName');

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** A page of a sector's monitor, for one measure or for one place. */
export function makeMonitor(sector: string, page: string): Report | undefined {
  const all = listBalances(sector);
  const isPlace = listPlaces(sector).includes(page);
  const shown = having(all, isPlace ? 'countryName' : 'measure', page);
  const uom = shown[0]?.item.uom;
  if (!uom) return undefined;
  const [measure, rowsBy] = isPlace ? ['demand', 'measure'] : [page, 'countryName'];
  const charted = having(shown, 'measure', measure);

  return {
    title: `${sector}: ${page}`,
    subtitle: `${writeMonth(Date.now())}, in ${uom}`,
    figures: [
      [capitalize(measure), writeFigure(getValue(charted))],
      ['On the year', writeChange(charted)],
    ],
    chart: { title: `Monthly ${measure}`, bars: toBars(addUp(charted)) },
    table: {
      title: isPlace ? 'Balance' : 'By region',
      columns: [isPlace ? 'Measure' : 'Region', 'Latest', 'Year ago', 'Change'],
      rows: listValues(shown, rowsBy).map((name) => {
        const own = having(shown, rowsBy, name);
        const figures = [getValue(own), getValue(own, 12)].map((value) => writeFigure(value));
        return [capitalize(name), ...figures, writeChange(own)];
      }),
    },
  };
}

const units = ['Crude unit', 'Catalytic cracker', 'Hydrocracker', 'Coker', 'Reformer'];

export function makeOutages(): Report {
  const now = Date.now();
  const random = createRandom(`outages ${startOf('Weekly', now)}`);
  const outages = random
    .sample(findSeries('metric: "Capacity"'), 8)
    .map((plant) => ({
      name: `${plant.item.metadata.refinery}, ${random.pick(units).toLowerCase()}`,
      barrels: Math.round((plant.getPoints()[0]?.value ?? 0) * (0.15 + 0.3 * random.next())),
      isPlanned: random.chance(0.65),
      restart: now + random.int(2, 40) * DAY,
    }))
    .sort((one, other) => other.barrels - one.barrels);
  const getTotal = (some: typeof outages) => some.reduce((sum, { barrels }) => sum + barrels, 0);

  // Plants are shut for maintenance in spring and in autumn.
  const getSeason = (time: number) =>
    1 + 0.35 * Math.cos(((new Date(time).getUTCMonth() - 3) * Math.PI) / 3);
  const months = Array.from({ length: 24 }, (_, place) => {
    const time = startOf('Monthly', now, place - 17);
    const luck = place === 17 ? 1 : 0.85 + 0.3 * random.next();
    return { time, value: (luck * getTotal(outages) * getSeason(time)) / getSeason(now) };
  });

  return {
    title: 'Refinery outages',
    subtitle: `${writeDay(now, { dateStyle: 'medium' })}, in kb/d`,
    figures: [
      ['Capacity offline', writeFigure(getTotal(outages))],
      ['Of it unplanned', writeFigure(getTotal(outages.filter(({ isPlanned }) => !isPlanned)))],
    ],
    chart: { title: 'Capacity offline by month', bars: toBars(months) },
    table: {
      title: 'Units that are down',
      columns: ['Unit', 'Kind', 'Offline', 'Restart'],
      rows: outages.map(({ name, barrels, isPlanned, restart }) => [
        name,
        isPlanned ? 'Planned' : 'Unplanned',
        writeFigure(barrels),
        writeDay(restart, { day: 'numeric', month: 'short' }).replace(' ', '\u00a0'),
      ]),
    },
  };
}
