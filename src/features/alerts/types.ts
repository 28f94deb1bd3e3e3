import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { OnSaveEnd } from '@/hooks/useSaveStage';

/** The kinds of alert that the service keeps, by the numbers that their records carry. */
export const AlertCode = { reports: 0, prices: 1, news: 2, digests: 3, outages: 4 } as const;
export type StoredAlertType = keyof typeof AlertCode;

/**
 * The lists of articles whose filters can be turned into an alert; also the kinds of such alerts.
 */
export type NewsAlertType = 'news' | 'spotlights' | 'briefings';

/** All kinds that the service does not know are stored as news alerts. */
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

/** The fields of a price symbol that an alert needs. */
export type AlertSymbol = { Symbol: string; Description?: string };

/** The fields of a report that an alert, and the usage event for it, need. */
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

/** The place from which a list gets its further filters. */
export type AlertPlace = {
  /** One, several with commas between them, or a list. */
  keySector?: string | readonly string[];
  isFromAnalyticsResearch?: boolean;
  /** The subscriber notes of a topic page. */
  isFromCommodityMarkets?: boolean;
};

/** The facets that a list offers, and the chosen values. */
export type ListFilters = {
  initialFacets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
};

/** A list with a bell, which stands for the alert with the list's current filters. */
export type AlertList = AlertPlace &
  Partial<ListFilters> & {
    from: NewsAlertType | 'outages' | 'writtenContent' | 'searchTemplatePage';
    /** The tab of the search, for "writtenContent". */
    routeName?: string;
    /**
     * Its facets are still on their way. An alert lists the values of every facet, so that of the
     * list can be neither found nor made without them.
     */
    areFacetsComing?: boolean;
  };

/** What can be changed in the sheet of an alert. */
export type AlertForm = {
  name?: string;
  frequency?: AlertFrequency;
  time?: string;
  deliveryMethods?: Partial<DeliveryMethods>;
  languages?: readonly string[];
  /** Of a stored news alert. A new one gets its criteria from the filters of its list. */
  criteria?: readonly AlertKeyValue[];
};

/**
 * The data from which requests are made. Screens give a part of it, and the effects add the rest.
 */
export type AlertInput = AlertForm &
  AlertPlace &
  Partial<ListFilters> & {
    type: AlertType;
    isDisabled?: boolean;
    /** The alert that is being changed. */
    alertItem?: Alert;
    /** Those in which there may be such an alert already, if its languages are left open. */
    languageSets?: readonly (readonly string[])[];
    /** Its label comes from the sheet, so one with another label is another alert. */
    isNamed?: boolean;
    /** Only the sheet gives it, which waits for the outcome. */
    onEnd?: OnSaveEnd;

    userPreferenceLanguage?: string;

    /** The codes of a price alert. */
    items?: readonly string[];
    itemData?: AlertReport;
    screenName?: WrittenContentTab;
  };
