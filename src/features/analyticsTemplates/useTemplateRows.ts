import { useSelector } from 'react-redux';

import type { AnalyticsRoot } from '@/features/analytics/selectors';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { SearchRow, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';

import type { TemplateRow } from './rows';
import { getViews } from './views';

const noRows: readonly SearchRow[] = [];

/** The name of the view that is shown; none for a data type without views. */
export function useView(template: Template): string | undefined {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isFlows = template.dataType === ANALYTICS_DATA_TYPES.FlowVolume;
  const chosen = useSelector(isFlows ? selector.viewTypeOTF : selector.viewTypeCSR);
  return chosen?.name ?? getViews(template.dataType).at(0)?.name;
}

/** Whether there are both series and values. */
export function useHasData(template: Template): boolean {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  return useSelector((state: AnalyticsRoot) =>
    Boolean(selector.searchData(state)?.results.length && selector.apiData(state)?.results.length),
  );
}

export function useSearchRows(template: Template): readonly SearchRow[] {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  return useSelector(selector.searchData)?.results ?? noRows;
}

/** The rows of the data tab, which are the pages of the details too. */
export function useTemplateRows(template: Template): readonly TemplateRow[] {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const found = useSearchRows(template);
  return useSelector(selector.netImportsData) ?? found;
}
