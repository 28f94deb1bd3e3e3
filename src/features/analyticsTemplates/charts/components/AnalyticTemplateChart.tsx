import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { AdvancedChartContainer } from '@/features/advancedCharts/components/AdvancedChartContainer';
import type { ChartPageEvent } from '@/features/advancedCharts/pageTypes';
import { fetchAnalyticsFilter, resetSelectedSymbol } from '@/features/analytics/actions';
import { getFilterValue } from '@/features/analytics/rules/facets';
import { getId } from '@/features/analytics/slice';
import { FILTER_NAMES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useChartTabWork } from '@/features/charts/useChartWork';
import { t } from '@/i18n/t';

import { useTemplateRows } from '../../useTemplateRows';
import { ChartTitle } from './ChartTitle';
import { NoData } from './NoData';

/** The chosen series of a template on the advanced chart. */
export function AnalyticTemplateChart({ template }: { template: Template }) {
  const id = getId(template);
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(id);
  const symbols = useSelector(selector.getAdvancedChartSymbolsInfo);
  const isLoading = useSelector(selector.isLoading);
  const facets = useSelector(selector.filterData) ?? [];
  const hasFilters = facets.length > 0;
  // Charts are in the money of the latest year, also where the list is in that of another.
  const year = getFilterValue(facets, FILTER_NAMES.ReferenceYear).at(-1);
  const chosenYear = useSelector(selector.defaultFilters)?.ReferenceYear || year;
  const hasRows = useTemplateRows(template).length > 0;
  // The chart draws what the list shows.
  const isDaily = useSelector(selector.frequency) === 'Daily';

  // If opening the chart has failed, it is tried once more.
  const retry = useEffectEvent(() => {
    if (!hasFilters && !isLoading) dispatch(fetchAnalyticsFilter(template));
  });
  useEffect(() => retry(), []);

  const followWork = useChartTabWork();
  const handleEvent = (event: ChartPageEvent) => {
    followWork(event);
    if (event.type !== 'onRemoveSymbol') return;
    const [symbol = ''] = event.symbol.split('::', 1);
    dispatch(resetSelectedSymbol({ id, symbol }));
  };

  if (!isLoading && !(hasRows && symbols)) return <NoData template={template} />;
  return (
    <>
      {chosenYear !== year && (
        <ChartTitle>{`${t('analyticsTemplate.filter.ReferenceYear.title')} ${year}`}</ChartTitle>
      )}
      <AdvancedChartContainer
        key={String(isDaily)}
        compareSymbols={symbols?.compareSymbols}
        followsSymbols
        isDaily={isDaily}
        isLoading={isLoading && !symbols}
        onEvent={handleEvent}
        showBottomPadding={false}
        symbol={symbols?.anchorSymbol}
      />
    </>
  );
}
