import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';

/** The lists of articles whose filters can be turned into an alert; also the kinds of such alerts. */
export type NewsAlertType = 'news' | 'spotlights' | 'briefings';

/** An alert as the service keeps it. */
export type Alert = { Id: string | number; Name?: string; Type?: number };

/** One criterion of an alert, which can hold others. */
export type AlertKeyValue = {
  Key: string;
  Values?: readonly string[];
  KeyValues?: AlertKeyValue[];
};

export type DeliveryMethods = {
  pushNotification: boolean;
  webNotification: boolean;
  email: boolean;
};

/** What an alert is made from. */
export type NewsAlertInput = {
  type: NewsAlertType;
  name?: string;
  frequency: 'Instant' | 'Daily';
  time?: string;
  deliveryMethods: DeliveryMethods;
  languages: readonly string[];
  userPreferenceLanguage: string;
  /** What the list offers and what was chosen of it. */
  initialFacets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
  keySector?: string | readonly string[];
  isFromAnalyticsResearch?: boolean;
};
