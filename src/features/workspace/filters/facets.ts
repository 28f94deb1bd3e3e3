import type {
  FacetSelection,
  FacetValues,
  FilterOption,
  WidgetFacet,
  WidgetFacetValue,
} from './types';

/** What belongs to no region comes along when no region is left out. */
export const NO_REGION = ['Global', 'Other'];

/** An entry of a tree of regions, sectors or commodities, as the services give it. */
export type NamedNode = { Name: string; Children?: readonly NamedNode[] };

const toFacetValues = (nodes: readonly NamedNode[]): WidgetFacetValue[] =>
  nodes.map(({ Name, Children }) =>
    Children?.length ? { Name, Child: toFacetValues(Children) } : { Name },
  );

export const toWidgetFacet = (
  Name: string,
  nodes: readonly NamedNode[],
  ScreenName = Name,
): WidgetFacet => ({ FilterName: 'facets', Name, ScreenName, Values: toFacetValues(nodes) });

export const getTopNames = ({ Values }: WidgetFacet) => Values.map(({ Name }) => Name);

/** Whether the choice leaves anything of the facet out. */
export const narrowsFacet = (chosen: readonly string[], facet: WidgetFacet) =>
  chosen.length > 0 && !getTopNames(facet).every((name) => chosen.includes(name));

/** The lists of names among the values of the filter sheet. */
export const getSelection = (facets: FacetValues): FacetSelection =>
  Object.fromEntries(
    Object.entries(facets).flatMap(([name, chosen]) =>
      typeof chosen === 'object' ? [[name, chosen]] : [],
    ),
  );

export const toOptions = (names: readonly string[]): FilterOption[] =>
  names.map((name) => ({ label: name, value: name }));
