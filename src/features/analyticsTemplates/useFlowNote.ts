import { useSelector } from 'react-redux';

import { formatDate } from '@/features/analytics/rules/formats';
import { listUnits } from '@/features/analytics/rules/series';
import { isNetImportsView } from '@/features/analytics/rules/tradeFlows';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { t } from '@/i18n/t';

import { getDatePattern } from './details/valueRows';
import { joinFields } from './rowTexts';
import { useSearchRows, useView } from './useTemplateRows';

/**
 * The unit of trade flows, and over which months or years their figures have been added up, unless
 * each is that of a single one. Empty for other data.
 */
export function useFlowNote(template: Template): string {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const values = useSelector(selector.apiData)?.results ?? [];
  const frequency = useSelector(selector.frequency);
  const view = useView(template);
  const uom = listUnits(useSearchRows(template));
  if (template.dataType !== ANALYTICS_DATA_TYPES.FlowVolume) return '';
  if (isNetImportsView(view)) return uom;

  const dates = [...new Set(values.flatMap(({ data }) => data.map(({ date }) => date)))].sort();
  if (dates.length < 2) return uom;
  const pattern = getDatePattern(template.dataType, frequency);
  const ends = [dates[0], dates.at(-1)].map((date) => formatDate(date, pattern));
  return joinFields([uom, t('workspace.analyticData.sum', { years: ends.join('–') })]);
}
