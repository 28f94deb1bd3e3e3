import { useSelector } from 'react-redux';

import { getFlowNote } from '@/features/analytics/rules/flowNote';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';

import { useSearchRows, useView } from './useTemplateRows';

/** What must be known of all figures of trade flows. Empty for other data. */
export function useFlowNote(template: Template): string {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const values = useSelector(selector.apiData)?.results ?? [];
  const frequency = useSelector(selector.frequency);
  const view = useView(template);
  const rows = useSearchRows(template);
  return template.dataType === ANALYTICS_DATA_TYPES.FlowVolume
    ? getFlowNote({ rows, values, view, frequency })
    : '';
}
