import { useSelector } from 'react-redux';

import { formatDate } from '@/features/analytics/rules/formats';
import { isNetImportsView } from '@/features/analytics/rules/tradeFlows';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { t } from '@/i18n/t';

import { getDatePattern } from './details/valueRows';
import { useView } from './useTemplateRows';

/**
 * Says over which months or years the figures of trade flows have been added up; empty if each is
 * that of a single one.
 */
export function useSummedPeriod(template: Template): string {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const values = useSelector(selector.apiData)?.results ?? [];
  const frequency = useSelector(selector.frequency);
  const view = useView(template);
  if (template.dataType !== ANALYTICS_DATA_TYPES.FlowVolume || isNetImportsView(view)) return '';

  const dates = [...new Set(values.flatMap(({ data }) => data.map(({ date }) => date)))].sort();
  if (dates.length < 2) return '';
  const pattern = getDatePattern(template.dataType, frequency);
  const ends = [dates[0], dates.at(-1)].map((date) => formatDate(date, pattern));
  return t('workspace.analyticData.sum', { years: ends.join('–') });
}
