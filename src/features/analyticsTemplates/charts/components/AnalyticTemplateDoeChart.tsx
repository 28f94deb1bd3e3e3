import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { isSeries } from '@/features/analytics/rules/series';
import { findSeries } from '@/features/analytics/rules/seriesIndex';
import { getId } from '@/features/analytics/slice';
import type { DataSeries, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useThemeName } from '@/hooks/useThemeName';

import { useSearchRows } from '../../useTemplateRows';
import { getBandSeries, getYearSeries } from '../seasons';
import { useSeasonalHistory } from '../useSeasonalHistory';
import { LineChart } from './LineChart';
import { NoData } from './NoData';

/** Shows each year of a weekly series as a line, over the range of the five years before. */
export function AnalyticTemplateDoeChart({ template }: { template: Template }) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isLoading = useSelector(selector.isLoading);
  const key = useSelector(selector.selectedSymbols)?.at(0) ?? '';
  const record = findSeries(useSelector(selector.apiData)?.results, key);
  const row = useSearchRows(template)
    .filter(isSeries)
    .find(({ hashKey }) => hashKey === key);
  const periodEnd = useSelector(selector.defaultFilters)?.Period?.[1];

  if (isLoading) return <Loader style={styles.fill} />;
  return record && row ? (
    <Seasons
      periodEnd={periodEnd}
      record={record}
      template={template}
      title={row.shortDescription}
    />
  ) : (
    <NoData template={template} />
  );
}

type SeasonsProps = { template: Template; record: DataSeries; title?: string; periodEnd?: string };

function Seasons({ template, record, title, periodEnd }: SeasonsProps) {
  const theme = useThemeName();
  const { data: history, error, isFetching, refetch } = useSeasonalHistory(record.key, periodEnd);

  if (!history)
    return isFetching ? (
      <Loader style={styles.fill} />
    ) : (
      <Error error={error} onRetry={() => void refetch()} />
    );
  const series = [...getYearSeries(record.data, theme), ...getBandSeries(history, theme)];
  return series.length > 0 ? (
    <LineChart isSeasonal series={series} title={title} />
  ) : (
    <NoData template={template} />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
