import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';

/** The lists of articles whose filters can be turned into an alert; also the kinds of such alerts. */
export type NewsAlertType = 'news' | 'spotlights' | 'briefings';

/** One criterion of an alert, which can hold others. */
export type AlertKeyValue = {
  Key: string;
  Values?: readonly string[];
  KeyValues?: AlertKeyValue[];
};

/** An alert as the service keeps it. */
export type Alert = {
  Id: string | number;
  Name?: string;
  /** One of `AlertCode`. */
  Type?: number;
  /** The symbols of a price alert; older ones carry them in their first criterion. */
  Values?: string[];
  Criterias?: { Values?: string[] }[][];
};

/** The kinds of alert by the numbers that their records carry. */
export const AlertCode = { Reports: 0, Prices: 1, News: 2, Digests: 3, Outages: 4 } as const;

export type DeliveryMethods = {
  pushNotification: boolean;
  webNotification: boolean;
  email: boolean;
};

/** What every alert is made with. */
export type AlertDelivery = {
  name?: string;
  frequency: 'Instant' | 'Daily';
  time?: string;
  deliveryMethods: DeliveryMethods;
  languages: readonly string[];
  userPreferenceLanguage: string;
};

/** What an alert on prices is made from. */
export type PriceAlertInput = AlertDelivery & {
  type: 'prices';
  /** The codes of the symbols. */
  items: readonly string[];
};

/** What an alert on articles is made from. */
export type NewsAlertInput = AlertDelivery & {
  type: NewsAlertType;
  /** What the list offers and what was chosen of it. */
  initialFacets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
  keySector?: string | readonly string[];
  isFromAnalyticsResearch?: boolean;
};
