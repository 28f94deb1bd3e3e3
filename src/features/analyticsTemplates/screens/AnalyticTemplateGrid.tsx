import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { BLOCK_ROWS, useRowBlocks } from '@/components/lists/useRowBlocks';
import { KeptView } from '@/components/screen/KeptView';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { AnalyticTemplateDataItem } from '../components/AnalyticTemplateDataItem';
import { useNextRows } from '../useNextPage';
import { useReload } from '../useReload';
import { useTemplateRows } from '../useTemplateRows';
import { useWorkingSelection } from '../useWorkingSelection';
import { AnalyticTemplateButtons } from './AnalyticTemplateButtons';
import { AnalyticTemplateSymbolSelection } from './AnalyticTemplateSymbolSelection';

type AnalyticTemplateGridProps = {
  template: Template;
  /** The height of the bars that lie over the list. */
  top: number;
};

function Rows({ template, top }: AnalyticTemplateGridProps) {
  const reload = useReload(template);
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const loadType = useSelector(selector.loadType);
  const followScroll = useScrollingHeader();
  const rows = useTemplateRows(template);
  const next = useNextRows(template, rows.length);
  const blocks = useRowBlocks(rows, (row, index) => (
    <AnalyticTemplateDataItem key={index % BLOCK_ROWS} {...template} item={row} />
  ));

  return (
    <PagingFlatList
      {...blocks}
      {...next}
      contentContainerStyle={[styles.content, { paddingTop: top }]}
      emptyMessage={t('analyticsTemplate.emptyMessage')}
      emptyTitle={t('analyticsTemplate.emptyTitle')}
      errorTestId="analytic-template-error"
      loadType={loadType === LoadType.Idle ? next.loadType : loadType}
      onLoad={(kind) => (kind === LoadType.PageLoad ? next.onLoad() : reload())}
      onScroll={followScroll}
      recycleItems
      refreshEnabled={false}
    />
  );
}

/**
 * The data tab: the rows of a template, or a list of checkboxes while series are chosen for the
 * chart.
 */
export function AnalyticTemplateGrid({ template, top }: AnalyticTemplateGridProps) {
  const { isPortrait } = useOrientationContext();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const isLoading = useSelector(selector.isLoading);
  const isPicking = useSelector(selector.isHeaderShow) === false;
  const chartState = useWorkingSelection(template);
  useEffect(resetHeaderAnimation, [isPicking, isLoading, isPortrait]);

  if (isLoading)
    return <Loader style={[styles.fill, !isPortrait && styles.half, { marginTop: top }]} />;

  return (
    <>
      <KeptView isShown={!isPicking}>
        <View style={[styles.fill, !isPortrait && styles.half]}>
          <Rows template={template} top={top} />
        </View>
        <AnalyticTemplateButtons template={template} />
      </KeptView>
      {isPicking && <AnalyticTemplateSymbolSelection chartState={chartState} template={template} />}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  half: { width: '50%' },
  content: {
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: metrics.bottomBarHeight + 10 * metrics.gridStep,
  },
});
