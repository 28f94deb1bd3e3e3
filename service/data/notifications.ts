import type { Alert } from '../alerts/alert';
import { watchesArticle, watchesReport } from '../alerts/matches';
import type { Library } from '../library';
import { createAlerts, getSeededAlertId, getWatchedPrices } from './alerts';
import { DAY } from './durations';
import type { Article } from './news/article';
import { type Assessment, type Price, readUnit } from './prices/createPrices';
import { describeLast } from './prices/describePrice';
import { createId, createRandom, type Random } from './random';
import type { Report } from './reports/createReports';
import { toInstant } from './toInstant';

/** A notification from one or several alerts of a user. */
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

export function fromPrice(price: Price, history: readonly Assessment[]) {
  const { Currency, UOM } = readUnit(price.unit);
  const last = describeLast(price, history);
  return {
    symbol: price.symbol,
    description: price.name,
    currency: Currency,
    uom: UOM,
    value: last?.Price,
    deltaPrice: last?.DeltaPrice,
    deltaPercent: last?.DeltaPercent,
  };
}

export const fromArticle = ({ item }: Article) => ({
  id: item.Id,
  headLine: item.Headline,
  updatedDate: item.UpdatedDate,
  lead: item.LeadText,
  summary: item.Summary,
  importantStory: item.ImportantStory,
});

export const fromReport = ({ item }: Report) => ({
  id: item.Id,
  updatedDate: item.UpdatedDate,
  coverDate: item.CoverDate,
  publications: item.Publication,
});

/** The last assessments of a price with the time of their publication. */
const listAssessments = (price: Price, all: readonly Assessment[], count: number) =>
  all.slice(-count).map((_assessment, index, { length }) => {
    const history = all.slice(0, all.length - length + index + 1);
    const time = Date.parse(describeLast(price, history)?.ModifiedDateTime ?? '');
    return { time, notification: fromPrice(price, history) };
  });

function makeOutage(random: Random, time: number) {
  const start = time + random.int(-5, 20) * DAY;
  return {
    refineryId: String(random.int(1000, 1999)),
    refineryName: random.pick(plants),
    unit: 'b/d',
    outageData: random.sample(units, random.int(1, 3)).map((processUnitName) => ({
      processUnitName,
      capacity: -random.int(12, 190) * 1000,
      alertName: random.pick(['New outage', 'Extended outage', 'Restart']),
      planningStatus: random.pick(['Planned', 'Unplanned']),
    })),
    yieldChanges: [{ productLongName: 'Gasoline', yield: -random.int(2, 40) * 1000 }],
    runsChanges: [{ productLongName: 'Crude Oil', runs: -random.int(10, 180) * 1000 }],
    effectiveStartDate: toInstant(start),
    effectiveEndDate: toInstant(start + random.int(4, 45) * DAY),
  };
}

/** The notifications of the last weeks, newest first. */
export function createNotifications(library: Library, now: number): Notification[] {
  const { newsroom, priceDesk, reports } = library;
  const random = createRandom('notifications');
  const make = (
    dataType: Notification['dataType'],
    time: number,
    notification: object,
    subject: string = dataType,
  ): Notification => ({
    id: createId(`${dataType} ${random.next()}`),
    read: now - time > 4 * 3_600_000,
    dataType,
    createdTimestamp: toInstant(time),
    updatedTimestamp: toInstant(time),
    sources: [{ sourceData: { subscriptionId: getSeededAlertId(subject) } }],
    notification,
  });

  const alerts = createAlerts(library);
  const isWatched = (kind: Notification['dataType'], watches: (alert: Alert) => boolean) =>
    alerts.some((alert) => alert.Id === getSeededAlertId(kind) && watches(alert));
  const articles = newsroom.articles.filter((article) =>
    isWatched('NEWS', (alert) => watchesArticle(alert, article)),
  );
  const issues = reports.filter((report) =>
    isWatched('PUBLICATION', (alert) => watchesReport(alert, report)),
  );
  const spread = (count: number, days: number) =>
    Array.from(
      { length: count },
      (_, index) => now - ((index + random.next()) / count) * days * DAY,
    );

  return [
    ...articles.map((article) => make('NEWS', article.time, fromArticle(article))),
    ...issues.slice(0, 20).map((report) => make('PUBLICATION', report.time, fromReport(report))),
    ...getWatchedPrices(library)
      .flatMap((price) => listAssessments(price, priceDesk.getHistory(price), 20))
      .filter(({ time }) => time <= now)
      .map(({ time, notification }) => make('PRICING', time, notification, notification.symbol)),
    ...spread(24, 20).map((time) => make('WRD-OUTAGES-YIELDS', time, makeOutage(random, time))),
  ].sort((a, b) => b.createdTimestamp.localeCompare(a.createdTimestamp));
}
