import {
  CommonFilterSheet,
  type CommonFilterSheetProps,
} from '@/components/filters/CommonFilterSheet';
import type { FilterSources } from '@/components/filters/FilterSources';
import type { Overlays } from '@/hub/names';
import type { WithoutHostProps } from '@/hub/overlays';
import { newsApi } from '@/records/articles/service';

import { getSubjects } from '../selectors';
import { fetchSubjects } from '../slice';

const sources: FilterSources = {
  fetchSubjects,
  getSubjects,
  loadContentTypes: () => newsApi.getContentTypeFacets(),
  async loadGeographies() {
    const facets = await newsApi.getFacets({ facets: ['geography'], getHierarchy: true });
    return facets.find(({ Name }) => Name === 'geography')?.Values ?? [];
  },
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.CommonFilter]: WithoutHostProps<Omit<CommonFilterSheetProps, 'sources'>>;
  }
}

/** The common filter sheet, with default values from the news. */
export function CommonFilterOverlay(props: Omit<CommonFilterSheetProps, 'sources'>) {
  return <CommonFilterSheet {...props} sources={sources} />;
}
