import type { DatePeriod } from './datePeriod';

/** One value of a facet, with the number of items that have it. */
export type FacetValue = {
  Value: string;
  /** Missing from the values that the app itself adds. */
  Count?: number;
  Child?: readonly FacetValue[];
};

/** One property by which the items of a list can be narrowed, as the services offer it. */
export type Facet = {
  Name?: string;
  /** Shown in place of the name. */
  DisplayName?: string;
  Values: readonly FacetValue[];
};

/** The chosen values by facet name. An empty list narrows nothing; "SortBy" holds a single text. */
export type FacetFilters = Readonly<Record<string, readonly string[] | string | undefined>>;

/** What a list is narrowed by besides its facets. An empty list narrows nothing. */
export type SearchFilters = {
  readonly commodity?: readonly string[];
  readonly region?: readonly string[];
  readonly contentType?: readonly string[];
  readonly filterType?: readonly string[];
  readonly subject?: readonly string[];
  readonly period?: DatePeriod | readonly [];
  readonly keyword?: string;
  /** Belongs to the list that draws the row. */
  readonly custom?: unknown;
};

export type FilterName = keyof SearchFilters;
