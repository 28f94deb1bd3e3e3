import type { Library } from '../library';
import { DAY } from './durations';
import { markets } from './markets/markets';
import { createId, createRandom, type Random } from './random';
import { toInstant } from './toInstant';

/** What the alerts of a user have brought. */
export type Notification = {
  id: string;
  read: boolean;
  dataType: 'PRICING' | 'NEWS' | 'PUBLICATION' | 'WRD-OUTAGES-YIELDS';
  createdTimestamp: string;
  updatedTimestamp: string;
  sources: { sourceData: { subscriptionId: string } }[];
  notification: object;
};

const plants = ['Lavera', 'Ulsan', 'Port Arthur', 'Leuna', 'Jurong Island', 'Gothenburg', 'Izmit'];
const units = ['Crude Distillation', 'Hydrocracker', 'Catalytic Cracker', 'Coker', 'Reformer'];

function makePrice(random: Random) {
  const { symbol, name, unit, level, decimals } = random.pick(random.pick(markets).benchmarks);
  const change = (random.next() - 0.5) * 0.06;
  const [currency = '', uom = ''] = unit.split('/');
  return {
    symbol,
    description: name,
    currency: currency === '$' ? 'USD' : currency.toUpperCase(),
    uom,
    value: (level * (1 + change)).toFixed(decimals),
    deltaPrice: (level * change).toFixed(decimals),
    deltaPercent: (change * 100).toFixed(2),
  };
}

function makeOutage(random: Random, time: number) {
  const start = time + random.int(-5, 20) * DAY;
  return {
    refineryId: String(random.int(1000, 1999)),
    refineryName: random.pick(plants),
    unit: 'b/d',
    outageData: random.sample(units, random.int(1, 3)).map((processUnitName) => ({
      processUnitName,
      capacity: random.int(12, 190) * 1000,
      alertName: random.pick(['New outage', 'Extended outage', 'Restart']),
      planningStatus: random.pick(['Planned', 'Unplanned']),
    })),
    yieldChanges: [{ productLongName: 'Gasoline', yield: -random.int(2, 40) * 1000 }],
    runsChanges: [{ productLongName: 'Crude Oil', runs: -random.int(10, 180) * 1000 }],
    effectiveStartDate: toInstant(start),
    effectiveEndDate: toInstant(start + random.int(4, 45) * DAY),
  };
}

/** The last weeks of a user's alerts, the newest first. */
export function createNotifications({ newsroom, reports }: Library, now: number): Notification[] {
  const random = createRandom('notifications');
  const make = (
    dataType: Notification['dataType'],
    time: number,
    notification: object,
  ): Notification => ({
    id: createId(`${dataType} ${random.next()}`),
    read: now - time > 4 * 3_600_000,
    dataType,
    createdTimestamp: toInstant(time),
    updatedTimestamp: toInstant(time),
    sources: [{ sourceData: { subscriptionId: createId(`alert for ${dataType}`) } }],
    notification,
  });

  const articles = newsroom.articles.filter(
    ({ item }) =>
      item.Properties.Language === 'English' && ['Top News', 'News'].includes(item.ContentType),
  );
  const spread = (count: number, days: number) =>
    Array.from(
      { length: count },
      (_, index) => now - ((index + random.next()) / count) * days * DAY,
    );

  return [
    ...articles.slice(0, 90).map(({ item, time }) =>
      make('NEWS', time, {
        id: item.Id,
        headLine: item.Headline,
        updatedDate: item.UpdatedDate,
        lead: item.LeadText,
        summary: item.Summary,
        importantStory: item.ImportantStory,
      }),
    ),
    ...reports.slice(0, 60).map(({ item, time }) =>
      make('PUBLICATION', time, {
        id: item.Id,
        updatedDate: item.UpdatedDate,
        coverDate: item.CoverDate,
        publications: item.Publication,
      }),
    ),
    ...spread(80, 12).map((time) => make('PRICING', time, makePrice(random))),
    ...spread(24, 20).map((time) => make('WRD-OUTAGES-YIELDS', time, makeOutage(random, time))),
  ].sort((a, b) => b.createdTimestamp.localeCompare(a.createdTimestamp));
}
