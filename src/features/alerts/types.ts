import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';

/** The kinds of alert that the service keeps, by the numbers that their records carry. */
export const AlertCode = { reports: 0, prices: 1, news: 2, digests: 3, outages: 4 } as const;
export type StoredAlertType = keyof typeof AlertCode;

/** The lists of articles whose filters can be turned into an alert; also the kinds of such alerts. */
export type NewsAlertType = 'news' | 'spotlights' | 'briefings';

/** Every kind that is none of the service's is kept as a news alert. */
export type AlertType = StoredAlertType | NewsAlertType | 'writtenContent';

/** The tabs of the search on whose results an alert can be set. */
export const writtenContentTabs = [
  'news',
  'commentary',
  'rationale',
  'subscriberNotes',
  'spotlights',
  'briefings',
] as const;
export type WrittenContentTab = (typeof writtenContentTabs)[number];

/** One criterion of an alert, which can hold others. */
export type AlertKeyValue = {
  Key: string;
  Values?: readonly string[];
  KeyValues?: AlertKeyValue[];
};

export type AlertId = string | number;

/** An alert as the service keeps it. Its criteria stand in `KeyValues` or in `Criterias`. */
export type Alert = {
  Id: AlertId;
  Name?: string;
  /** One of `AlertCode`. */
  Type?: number;
  SubType?: string;
  /** 1 is daily. */
  Frequency?: number;
  DeliveryMethods?: string[];
  /** The symbols of a price alert; older ones carry them in their first criterion. */
  Values?: string[];
  KeyValues?: AlertKeyValue[];
  Criterias?: AlertKeyValue[][];
  ScheduledDateTime?: string;
  ScheduledTime?: string;
  IsDisabled?: boolean;
  isPublic?: boolean;
};

export type DeliveryMethods = {
  pushNotification: boolean;
  webNotification: boolean;
  email: boolean;
};

export type AlertFrequency = 'Instant' | 'Daily';

/** A price symbol, as far as an alert on it names it. */
export type AlertSymbol = { Symbol: string; Description?: string };

/** A report, as far as an alert on it and the event of its making name it. */
export type AlertReport = {
  PackageShortCode?: string;
  Language?: string;
  Id?: string;
  ReportName?: string;
  ReportType?: string;
  ContentType?: string;
  Geography?: readonly string[];
  Commodity?: readonly string[];
};

/** What narrows a list from outside. */
export type AlertPlace = {
  /** One, several with commas between them, or a list. */
  keySector?: string | readonly string[];
  isFromAnalyticsResearch?: boolean;
  /** The subscriber notes of a topic page. */
  isFromCommodityMarkets?: boolean;
};

/** What a list offers and what was chosen of it. */
export type ListFilters = {
  initialFacets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
};

/** A list with a bell, which stands for the alert with the filters that the list has now. */
export type AlertList = AlertPlace &
  Partial<ListFilters> & {
    from: NewsAlertType | 'outages' | 'writtenContent' | 'searchTemplatePage';
    /** The tab of the search, for "writtenContent". */
    routeName?: string;
  };

/** What requests are written from. Screens give a part of it, the effects add the rest. */
export type AlertInput = AlertPlace &
  Partial<ListFilters> & {
    type: AlertType;
    /** Of an alert that is being changed. */
    id?: AlertId;
    isDisabled?: boolean;
    alertItem?: Alert;

    name?: string;
    frequency?: AlertFrequency;
    time?: string;
    deliveryMethods?: Partial<DeliveryMethods>;
    languages?: readonly string[];
    userPreferenceLanguage?: string;

    /** The codes of a price alert. */
    items?: readonly string[];
    itemData?: AlertReport;
    screenName?: WrittenContentTab;
  };
