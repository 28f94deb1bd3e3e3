import { type FormattedFacetData, formatFacetData } from '@/features/analytics/filterItems';

/**
 * A data set as the picker hands it to a widget. `facets` are those of the keys that are columns.
 */
export const pickDataset = (
  id: string,
  chosen: Record<string, string[]>,
  facets: string[] = [],
): FormattedFacetData => ({
  ...formatFacetData(
    Object.entries(chosen).map(([key, values]) => ({
      key,
      values,
      allValues: [],
      isVisible: true,
    })),
  ),
  facetFields: facets.map((Name) => ({ Name, Description: Name })),
  dataset: { label: 'Dataset', value: id },
});
