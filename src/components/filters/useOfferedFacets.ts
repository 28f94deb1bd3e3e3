import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';

import type { Facet, SearchFilters } from '@/constants/filters';
import { isUpdateFiltersFail } from '@/store/updateFiltersFail';

import type { StateSelector } from './StateSelector';
import { useStoreLoad } from './useStoreLoad';

export type FacetSource = {
  facetsSelector?: StateSelector<readonly (Facet | undefined)[] | undefined>;
  /**
   * Loads the facets. A list is shown without them if they could not be loaded with it, so the
   * sheet asks for them when it opens without any. It gives the filters as they are in it.
   */
  loadFacets?: (filters: SearchFilters) => void;
};

/** The facets of a filter sheet. There is an error only while there are none. */
export function useOfferedFacets(
  { facetsSelector = () => undefined, loadFacets }: FacetSource,
  filters: SearchFilters,
) {
  const facets = useSelector(facetsSelector);
  const { error, load } = useStoreLoad(
    () => loadFacets?.(filters),
    (type) => isUpdateFiltersFail({ type }),
  );
  const areMissing = !facets?.some(Boolean);

  const start = useEffectEvent(() => areMissing && load());
  useEffect(() => void start(), []);

  return { facets, error: areMissing ? error : undefined, load };
}
