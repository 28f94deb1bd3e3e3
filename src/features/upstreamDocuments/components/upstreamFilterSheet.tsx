import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { COMMON_FILTERS } from '@/hub/names';
import { upstreamDocumentsFacets } from '@/records/upstreamDocuments/sanitize';

import { initUpstreamDocumentsFilters } from '../slice';
import { WellIdentifierFilter } from './WellIdentifierFilter';

/** The rows of the filter sheet of upstream documents: the well, the facets and the period. */
export const upstreamFilterSheet = {
  withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Period, COMMON_FILTERS.Custom],
  orderBy: [COMMON_FILTERS.Custom, ...Object.values(upstreamDocumentsFacets)],
  customFilter: {
    renderItem: (value, setValue) => <WellIdentifierFilter custom={value} setCustom={setValue} />,
    defaultValue: initUpstreamDocumentsFilters.custom,
  },
} satisfies Partial<CommonFilterParams>;
