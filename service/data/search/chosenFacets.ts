import type { FieldFilters } from './searchEntries';

/** The facets of a search for prices or curves, each with all its values. */
export type QueryFacets = readonly {
  field?: string;
  value: readonly { Name: string; Selected: boolean }[];
}[];

/** A facet narrows only when some of its values are selected and others are not. */
export const readChosenFacets = (facets: QueryFacets = []): FieldFilters =>
  Object.fromEntries(
    facets.flatMap(({ field, value }) => {
      const names = value.filter(({ Selected }) => Selected).map(({ Name }) => Name);
      return field && names.length < value.length ? [[field, names]] : [];
    }),
  );
