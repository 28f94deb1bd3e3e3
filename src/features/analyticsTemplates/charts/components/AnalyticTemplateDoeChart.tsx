import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { isSeries } from '@/features/analytics/rules/series';
import { getId } from '@/features/analytics/slice';
import type { AnalyticsSeries, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useReadAgain } from '@/hooks/useReadAgain';
import { useThemeName } from '@/hooks/useThemeName';

import { useSearchRows } from '../../useTemplateRows';
import { joinFields } from '../../rowTexts';
import { getBandSeries, getYearSeries } from '../seasons';
import { useSeasonalValues } from '../useSeasonalValues';
import { LineChart } from './LineChart';
import { NoData } from './NoData';

/** Shows each year of a weekly series as a line, over the range of the five years before. */
export function AnalyticTemplateDoeChart({ template }: { template: Template }) {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isLoading = useSelector(selector.isLoading);
  const key = useSelector(selector.selectedSymbols)?.at(0) ?? '';
  const row = useSearchRows(template)
    .filter(isSeries)
    .find(({ hashKey }) => hashKey === key);

  if (isLoading) return <Loader style={styles.fill} />;
  return row ? <Seasons row={row} template={template} /> : <NoData template={template} />;
}

function Seasons({ template, row }: { template: Template; row: AnalyticsSeries }) {
  const theme = useThemeName();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const period = useSelector(selector.defaultFilters)?.Period ?? [];
  const answer = useSeasonalValues(row.hashKey, period);
  const { data, error, isFetching, refetch } = answer;
  useReadAgain(answer);

  if (!data)
    return isFetching ? (
      <Loader style={styles.fill} />
    ) : (
      <Error error={error} onRetry={() => void refetch()} />
    );
  const [values = [], history = []] = data;
  const series = [...getYearSeries(values, theme), ...getBandSeries(history, theme)];
  return series.length > 0 ? (
    <LineChart isSeasonal series={series} title={joinFields([row.shortDescription, row.uom])} />
  ) : (
    <NoData template={template} />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
