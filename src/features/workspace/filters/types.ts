import type { ComponentType } from 'react';

import type { DatePair } from '@/constants/datePeriod';

/** The form in which a widget saves one chosen value. */
export type FilterOption = { label: string; value: string };

export type PeriodEntry = {
  label: string;
  /** When the period starts; both ends of a custom one. */
  value: string | DatePair;
  /** The label again, or the number of a period of heards. */
  type?: string | number;
  isDefault?: boolean;
};

/** A list whose first entry is used, or just the two dates of a custom period. */
export type PeriodValue = readonly PeriodEntry[] | DatePair;

export type WidgetFacetValue = { Name: string; Child?: readonly WidgetFacetValue[] };

type FilterRow<FilterName> = {
  FilterName: FilterName;
  /** The title, and for a facet the key of its choice. */
  Name: string;
  /** Shown in place of the name. */
  DisplayName?: string;
  /** The name of the row in `orderBy`. */
  ScreenName: string;
};

export type WidgetFacet = FilterRow<'facets'> & { Values: readonly WidgetFacetValue[] };

/** A list for `useFilterList`, so that the filter can be opened before it has arrived. */
export type LateList<Item> = { key: string; load: () => Promise<readonly Item[]> };

export type MarketList = LateList<{ Market: string }>;

/** An entry of a tree of regions, sectors or commodities, as the services give it. */
export type NamedNode = { Name: string; Children?: readonly NamedNode[] };

/** A facet whose values could not be loaded. The sheet asks for them again. */
export type MissingFacet = FilterRow<'missing'> & { values: LateList<NamedNode> };

/** Several facets that come together, and could not be loaded either. */
export type MissingFacets = FilterRow<'missingFacets'> & { facets: LateList<WidgetFacet> };

/** Each market has its own present day, which the row finds out. */
export type MarketDayProps = {
  market: string | undefined;
  /** Written "MM/DD/YYYY"; null stands for the present day. */
  day: string | null;
  onChange: (day: string | null) => void;
};

/** A row that is special to a widget. */
export type WorkspaceFilterItem =
  | WidgetFacet
  | MissingFacet
  | MissingFacets
  | (FilterRow<'marketMOC'> & { markets: MarketList })
  | (FilterRow<'datePicker'> & { Day: ComponentType<MarketDayProps> })
  | FilterRow<'isCumulative'>;

/** A row that any widget can use. */
export type CommonFilterItem = FilterRow<keyof WidgetFilters>;

export type WidgetFilters = {
  period?: PeriodValue;
  /** Names of key pages. */
  serviceLinePageNumber?: readonly string[];
  keyword?: string;
};

/** The chosen names by the name of their facet; an empty or absent list stands for all. */
export type FacetSelection = Readonly<Record<string, readonly string[] | undefined>>;

/** Further values that market-on-close widgets keep among their facets. */
export type MOCFacetValues = {
  marketMOC?: string;
  /** Written "MM/DD/YYYY". */
  datePicker?: string;
  isCumulative?: boolean;
};

export type FacetValues = Readonly<
  Record<string, readonly string[] | string | boolean | undefined>
> &
  MOCFacetValues;

/**
 * The result of the filter sheet. Read its facets with `getSelection`, unless they are of a market.
 */
export type WorkspaceFilterValue = { filters: WidgetFilters; facets: FacetValues };

export type CombinedFilters = { filters: WidgetFilters; facets: FacetSelection };

export type FilterRootParams = {
  /**
   * `WORKSPACE_FILTERS` names of the common rows; all of them, and no others, when there are none.
   */
  withFilters?: readonly string[];
  filters: WidgetFilters;
  facets?: readonly WorkspaceFilterItem[];
  facetFilterValues?: FacetValues;
  /** Screen names of the rows that come first. */
  orderBy?: readonly string[];
  /** Shows the values of facets as trees. */
  withHierarchy?: boolean;
  /** If they include a market, "Reset All" restores them. */
  defaultValues?: WidgetFilters & MOCFacetValues;
  defaultPeriodOnReset?: PeriodValue;
  /** "archiveReports" disables the row of the report's name. */
  from?: string;
};

export type PeriodChoices = {
  /** The presets; for `defaultFiveYears`, the two dates. */
  defaultTimePeriod?: PeriodValue;
  /** Offers no presets, only a range within the last five years. */
  defaultFiveYears?: boolean;
};

export type WorkspaceFilterParams = FilterRootParams &
  PeriodChoices & {
    /** The title of the widget's kind; without one no usage event is logged. */
    widgetMainTitle?: string;
    /** Also gets the values with which the sheet was opened, in the same form. */
    onApplyFilters: (value: WorkspaceFilterValue, opening: WorkspaceFilterValue) => void;
  };
