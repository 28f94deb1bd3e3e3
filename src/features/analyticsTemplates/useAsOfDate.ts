import { useSelector } from 'react-redux';

import { formatAsOfDate } from '@/features/analytics/rules/formats';
import type { AnalyticsRoot } from '@/features/analytics/selectors';
import { getId } from '@/features/analytics/slice';
import type { DataSeries, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';

const indexes = new WeakMap<readonly DataSeries[], Map<string, DataSeries>>();

/** Every row of a list asks, at each change of the state: the series are gone through once. */
export function findSeries(
  results: readonly DataSeries[] | undefined,
  key: string,
): DataSeries | undefined {
  if (!results) return undefined;
  const index =
    indexes.get(results) ??
    new Map([...results].reverse().map((one) => [one.key.toLowerCase(), one]));
  indexes.set(results, index);
  return index.get(key.toLowerCase());
}

/** When the values of a series were published, as it is shown; empty while that is not known. */
export function useAsOfDate({ key, ...template }: Template & { key: string }) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const date = useSelector(
    (state: AnalyticsRoot) => findSeries(selector.apiData(state)?.results, key)?.asOfDate,
  );
  return { asOfDate: formatAsOfDate(date, template.dataType) };
}
