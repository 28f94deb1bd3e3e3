import { t } from '@/i18n/t';

import { FetchView } from '../FetchView';
import { FacetHierarchyFilter } from './FacetHierarchyFilter';
import { mapValuesData } from './FilterFacet';
import { type FilterScreenParams, useFilterParams } from './filterScreenParams';
import type { WithSources } from './FilterSources';

/** The regions and countries of the news. */
export function FilterGeography() {
  const { sources, ...params } = useFilterParams<
    FilterScreenParams<readonly string[]> & WithSources
  >();

  return (
    <FetchView
      onLoad={sources.loadGeographies}
      renderContent={(values) => (
        <FacetHierarchyFilter
          {...params}
          item={{ Name: t('news.filter.geography.title') }}
          items={mapValuesData(values)}
        />
      )}
      style={{ flex: 1 }}
    />
  );
}
