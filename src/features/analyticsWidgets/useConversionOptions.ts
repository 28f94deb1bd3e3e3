import { useQuery } from '@tanstack/react-query';

import { chartingApi } from '@/features/charts/service';

import { getChoices, getSearchQuery } from './conversions';
import type { DatasetFilter } from './types';

/**
 * The units, currencies and frequencies into which a data set can be converted. If one of the
 * requests fails, there are none, because the others would pass for all that there is.
 */
export function useConversionOptions(filter: DatasetFilter) {
  const query = getSearchQuery(filter);
  return useQuery({
    queryKey: ['conversionOptions', query],
    async queryFn() {
      const [config, info, { results }] = await Promise.all([
        chartingApi.getFxUomConfigDetails({ type: 'advancedcharting' }),
        chartingApi.getFxUomCalculationDetails({ query, useIsIntersect: true }),
        chartingApi.getTimeSeriesSearch({ query }),
      ]);
      return getChoices(config, info, results);
    },
  });
}
