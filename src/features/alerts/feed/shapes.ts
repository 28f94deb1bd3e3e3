/*
 * Describes the answers of the feed's service as shapes that match the feed's types. A shape for
 * each kind of notification is combined by `entry` with the fields that all kinds share, and
 * `item` accepts an entry that fits one of these combinations. The page and count shapes at the
 * end are the ones that the service reads with.
 */
import {
  boolean,
  either,
  figure,
  list,
  number,
  oneOf,
  orElse,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';

import type {
  AlertFeedItem,
  AlertFeedPage,
  FeedEntry,
  FeedSource,
  NewsNotification,
  OutageNotification,
  PriceNotification,
  ProductChange,
  ReportNotification,
  UnitOutage,
} from './types';

const price = record<PriceNotification>({
  symbol: required(text),
  description: text,
  currency: text,
  uom: text,
  value: figure,
  deltaPrice: figure,
  deltaPercent: figure,
});

const news = record<NewsNotification>({
  id: required(text),
  headLine: text,
  updatedDate: text,
  lead: text,
  summary: text,
  importantStory: textOrNumber,
});

const report = record<ReportNotification>({
  id: required(text),
  updatedDate: text,
  coverDate: text,
  publications: list(text),
});

const changes = list(record<ProductChange>({ productLongName: text, yield: number, runs: number }));

const outage = record<OutageNotification>({
  refineryId: required(text),
  refineryName: text,
  unit: text,
  outageData: list(
    record<UnitOutage>({
      processUnitName: text,
      capacity: number,
      alertName: text,
      planningStatus: text,
    }),
  ),
  yieldChanges: changes,
  runsChanges: changes,
  effectiveStartDate: text,
  effectiveEndDate: text,
});

const sources = list(
  record<FeedSource>({
    sourceData: record<NonNullable<FeedSource['sourceData']>>({ subscriptionId: textOrNumber }),
  }),
);

/**
 * Ties one `dataType` to one notification shape, so an entry marked 'NEWS' is never read as a
 * price. The record is typed with plain `string` and `object`, which loses this pairing, hence the
 * cast.
 */
const entry = (dataType: AlertFeedItem['dataType'], notification: Shape<object>) =>
  record<FeedEntry<string, object>>({
    id: required(text),
    read: boolean,
    dataType: required(oneOf([dataType])),
    createdTimestamp: required(text),
    updatedTimestamp: text,
    sources,
    notification: required(notification),
  }) as Shape<AlertFeedItem>;

/** Notifications of other kinds have no card, and are left out. */
const item = either(
  either(entry('PRICING', price), entry('NEWS', news)),
  either(entry('PUBLICATION', report), entry('WRD-OUTAGES-YIELDS', outage)),
);

/**
 * Without metadata the requested page counts as the last one: page 3 becomes 3 of 3, and the
 * feed's worker then asks for no further page.
 */
export const feedPageShape = (page: number) =>
  record<AlertFeedPage>({
    metadata: orElse(
      record<AlertFeedPage['metadata']>({
        page: orElse(number, page),
        totalPages: orElse(number, page),
      }),
      { page, totalPages: page },
    ),
    results: required(list(item)),
  });

export const countShape = record<{ count: number }>({ count: orElse(number, 0) });
