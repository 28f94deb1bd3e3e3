import { useState } from 'react';

import { ChartSheet } from '@/features/charts/components/ChartSheet';
import type { OverlayProps } from '@/hub/overlays';
import { CHART_TYPES } from '@/records/facets/searchFacets';

import { ChartFilterNavigator } from './ChartFilterNavigator';
import { ChartFilterTabs } from './ChartFilterTabs';
import type { AdvChartSearchParams } from './searchParams';

/** Finds series for a chart by filters. It also contains the calculation editor. */
export function AdvChartSearchSheet({
  visible,
  multiOverlay,
  onDismiss,
  ...params
}: AdvChartSearchParams & OverlayProps) {
  const [title, setTitle] = useState(params.title ?? '');
  const Content = CHART_TYPES.includes(params.chartType ?? '')
    ? ChartFilterTabs
    : ChartFilterNavigator;

  return (
    <ChartSheet multiOverlay={multiOverlay} onDismiss={onDismiss} title={title} visible={visible}>
      <Content {...params} onDismiss={() => onDismiss()} setTitle={setTitle} />
    </ChartSheet>
  );
}
