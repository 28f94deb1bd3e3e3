import { t } from '@/i18n/t';

import { FetchView } from '../../feedback/FetchView';
import { FacetHierarchyFilter } from '../FacetHierarchyFilter';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import type { WithSources } from '../FilterSources';
import { mapValuesData } from './FilterFacet';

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
