import type {
  FacetSelection,
  FacetValues,
  FilterOption,
  MissingFacet,
  MissingFacets,
  NamedNode,
  WidgetFacet,
  WidgetFacetValue,
  WorkspaceFilterItem,
} from './types';

/** These do not belong to a region; they are included when no region is left out. */
export const NO_REGION = ['Global', 'Other'];

const toFacetValues = (nodes: readonly NamedNode[]): WidgetFacetValue[] =>
  nodes.map(({ Name, Children }) =>
    Children?.length ? { Name, Child: toFacetValues(Children) } : { Name },
  );

export const toWidgetFacet = (
  Name: string,
  nodes: readonly NamedNode[],
  ScreenName = Name,
): WidgetFacet => ({ FilterName: 'facets', Name, ScreenName, Values: toFacetValues(nodes) });

export const toMissingFacet = (
  Name: string,
  values: MissingFacet['values'],
  ScreenName = Name,
): MissingFacet => ({ FilterName: 'missing', Name, ScreenName, values });

export const toMissingFacets = (facets: MissingFacets['facets']): MissingFacets => ({
  FilterName: 'missingFacets',
  Name: facets.key,
  ScreenName: facets.key,
  facets,
});

/** The facets of a filter that are known. */
export const getKnownFacets = (items: readonly WorkspaceFilterItem[]): WidgetFacet[] =>
  items.filter((item) => item.FilterName === 'facets');

export const getTopNames = ({ Values }: WidgetFacet) => Values.map(({ Name }) => Name);

/** Whether the choice leaves out any value of the facet. */
export const narrowsFacet = (chosen: readonly string[], facet: WidgetFacet) =>
  chosen.length > 0 && !getTopNames(facet).every((name) => chosen.includes(name));

/** The values of the filter sheet that are lists of names. */
export const getSelection = (facets: FacetValues): FacetSelection =>
  Object.fromEntries(
    Object.entries(facets).flatMap(([name, chosen]) =>
      typeof chosen === 'object' ? [[name, chosen]] : [],
    ),
  );

export const toOptions = (names: readonly string[]): FilterOption[] =>
  names.map((name) => ({ label: name, value: name }));
