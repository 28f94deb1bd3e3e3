import type { Facet } from '@/constants/filters';
import { noFilters } from '@/records/articles/filters';

import { getKeyword } from './alertRecord';
import { validateFacetFilters } from './newsAlertCriteria';
import type { Alert } from './types';

/**
 * The criteria of an alert as filters. If a criterion has all values of a facet in any of the
 * lists, nothing counts as chosen.
 */
export function getAlertFilters(alert: Alert | undefined, ...facetLists: (readonly Facet[])[]) {
  const choices = facetLists.map((facets) => validateFacetFilters(alert, facets));
  const chosen = Object.entries(validateFacetFilters(alert, [])).filter(([name]) =>
    choices.every((choice) => name in choice),
  );
  const keyword = getKeyword(alert);
  return {
    filters: { ...noFilters, ...(keyword && { keyword }) },
    facets: Object.fromEntries(chosen),
  };
}
