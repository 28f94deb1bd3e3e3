/*
 * Types of the alert feed: what each kind of notification carries, the entry around it, and the
 * pages and day sections that entries are grouped into. The map from kind to notification is the
 * source for both the names of the lists and the union of entries, so a new kind starts there. It
 * then also needs a list in the store and a shape for its entries.
 */
import type { AlertId } from '../types';

export type PriceNotification = {
  symbol: string;
  description?: string;
  currency?: string;
  uom?: string;
  value?: string;
  deltaPrice?: string;
  deltaPercent?: string;
};

export type NewsNotification = {
  id: string;
  headLine?: string;
  updatedDate?: string;
  lead?: string;
  summary?: string;
  importantStory?: string | number;
};

export type ReportNotification = {
  id: string;
  updatedDate?: string;
  coverDate?: string;
  publications: string[];
};

export type UnitOutage = {
  processUnitName?: string;
  capacity?: number;
  alertName?: string;
  planningStatus?: string;
};
export type ProductChange = { productLongName?: string; yield?: number; runs?: number };

export type OutageNotification = {
  refineryId: string;
  /** Several names have a vertical bar between them. */
  refineryName?: string;
  unit?: string;
  outageData: UnitOutage[];
  yieldChanges: ProductChange[];
  runsChanges: ProductChange[];
  effectiveStartDate?: string;
  effectiveEndDate?: string;
};

export type Notifications = {
  PRICING: PriceNotification;
  NEWS: NewsNotification;
  PUBLICATION: ReportNotification;
  'WRD-OUTAGES-YIELDS': OutageNotification;
};

/**
 * 'ALL' names a list and a filter, but is never the kind of an entry.
 */
export type AlertFeedDataType = 'ALL' | keyof Notifications;

export type FeedSource = { sourceData?: { subscriptionId?: AlertId } };

export type FeedEntry<DataType, Notification> = {
  id: string;
  /**
   * A missing value counts as unread when the feed decides whether to mark everything as read.
   */
  read?: boolean;
  dataType: DataType;
  createdTimestamp: string;
  updatedTimestamp?: string;
  /** The alerts that brought it. */
  sources: FeedSource[];
  notification: Notification;
};

/** One notification. */
export type AlertFeedItem<DataType extends keyof Notifications = keyof Notifications> = {
  /**
   * Builds one entry type per kind and joins them into a union, so that a check of `dataType` also
   * narrows `notification`.
   */
  [Kind in DataType]: FeedEntry<Kind, Notifications[Kind]>;
}[DataType];

export type AlertFeedPage = {
  metadata: { page: number; totalPages: number };
  results: AlertFeedItem[];
};

/** The notifications of one day. */
export type AlertFeedSection = { sortIndex: string; title: string; data: AlertFeedItem[] };
