import { createHash, randomUUID } from 'node:crypto';

import { createAlerts } from '../data/alerts';
import type { Article } from '../data/news/article';
import * as notifications from '../data/notifications';
import type { Report } from '../data/reports/createReports';
import { toInstant } from '../data/toInstant';
import type { User } from '../data/users';
import type { VendorLink } from '../routes/vendor';
import type { Service } from '../service';
import { type Alert, getSymbols } from './alert';
import { watchesArticle, watchesReport } from './matches';

type Content = Pick<notifications.Notification, 'dataType' | 'notification'>;

/** A price changes every few seconds; a user is notified of it no more often than this. */
const TICK_PAUSE = 2 * 60_000;

/** Keeps the users' alerts, and notifies users of new content that matches. */
export function createAlertDesk({ memory, library, users }: Service, vendor: VendorLink) {
  const lists = memory.keep(() => new Map<number, Alert[]>());
  const feeds = memory.keep(() => new Map<number, notifications.Notification[]>());
  const lastTicks = memory.keep(() => new Map<string, number>());

  function alertsOf({ uid, isRegular }: User) {
    const list = lists.current.get(uid) ?? (isRegular ? createAlerts(library) : []);
    lists.current.set(uid, list);
    return list;
  }

  function feedOf({ uid, isRegular }: User) {
    const feed =
      feeds.current.get(uid) ??
      (isRegular ? notifications.createNotifications(library, Date.now()) : []);
    feeds.current.set(uid, feed);
    return feed;
  }

  function addToFeed(user: User, entry: Content & Partial<notifications.Notification>) {
    const now = toInstant(Date.now());
    const times = { createdTimestamp: now, updatedTimestamp: now };
    const sources = [{ sourceData: { subscriptionId: '' } }];
    feedOf(user).unshift({ id: randomUUID(), read: false, sources, ...times, ...entry });
  }

  /** Daily alerts come by mail only, so they notify nobody at once. */
  const getActive = (user: User) =>
    alertsOf(user).filter(({ IsDisabled, Frequency }) => !IsDisabled && Frequency !== 1);

  function tell(
    watches: (alert: Alert) => boolean,
    content: Content,
    extras: Record<string, string>,
  ) {
    for (const user of users.current) {
      const alerts = getActive(user).filter(watches);
      if (alerts.length === 0) continue;
      const sources = alerts.map(({ Id }) => ({ sourceData: { subscriptionId: Id } }));
      addToFeed(user, { ...content, sources });
      if (alerts.some(({ DeliveryMethods }) => DeliveryMethods.includes('PushNotification'))) {
        vendor.pushTo(createHash('md5').update(user.email).digest('hex'), {
          type: 'received',
          extras,
        });
      }
    }
  }

  const listWatchedSymbols = () => users.current.flatMap(getActive).flatMap(getSymbols);

  function tellOfPrice(symbol: string) {
    const price = library.priceDesk.find(symbol);
    if (!price) return;
    const notification = notifications.fromPrice(price, library.priceDesk.getHistory(price));
    const watches = (alert: Alert) => getSymbols(alert).includes(symbol);
    tell(watches, { dataType: 'PRICING', notification }, { dataType: 'Pricing', symbol });
  }

  return {
    alertsOf,
    feedOf,
    addToFeed,
    listWatchedSymbols,
    tellOfPrice,
    tellOfTick(symbol: string) {
      const isDue = Date.now() - (lastTicks.current.get(symbol) ?? 0) >= TICK_PAUSE;
      if (!isDue || !listWatchedSymbols().includes(symbol)) return;
      lastTicks.current.set(symbol, Date.now());
      tellOfPrice(symbol);
    },
    tellOfArticle(article: Article) {
      const { Id, ImportantStory = '' } = article.item;
      tell(
        (alert) => watchesArticle(alert, article),
        { dataType: 'NEWS', notification: notifications.fromArticle(article) },
        { dataType: 'Articles', reportId: Id, importantStory: String(ImportantStory) },
      );
    },
    tellOfReport(report: Report) {
      tell(
        (alert) => watchesReport(alert, report),
        { dataType: 'PUBLICATION', notification: notifications.fromReport(report) },
        { dataType: 'Publication', reportId: report.item.Id },
      );
    },
    /** Whether an alert of any user watches this report. */
    isAwaited: (report: Report) =>
      users.current.flatMap(getActive).some((alert) => watchesReport(alert, report)),
  };
}

export type AlertDesk = ReturnType<typeof createAlertDesk>;
