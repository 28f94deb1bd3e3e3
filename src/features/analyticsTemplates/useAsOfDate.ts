import { useSelector } from 'react-redux';

import { formatAsOfDate } from '@/features/analytics/rules/formats';
import { findSeries } from '@/features/analytics/rules/seriesIndex';
import type { AnalyticsRoot } from '@/features/analytics/selectors';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';

/** When the values of a series were published, as it is shown; empty while that is not known. */
export function useAsOfDate({ key, ...template }: Template & { key: string }) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const date = useSelector(
    (state: AnalyticsRoot) => findSeries(selector.apiData(state)?.results, key)?.asOfDate,
  );
  return { asOfDate: formatAsOfDate(date, template.dataType) };
}
