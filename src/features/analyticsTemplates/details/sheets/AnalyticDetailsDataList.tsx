import { useDeferredValue, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import type { ListRow } from '@/components/lists/FlatList';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { getBlocks } from '@/components/lists/rowBlocks';
import { formatDate } from '@/features/analytics/rules/formats';
import { isPriceForecast, isRiskGroup, isTradeFlowGroup } from '@/features/analytics/rules/series';
import { findSeries } from '@/features/analytics/rules/seriesIndex';
import { getOTFDefaultViewData } from '@/features/analytics/rules/tradeFlows';
import type { AnalyticsRoot } from '@/features/analytics/selectors';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useAppColors } from '@/hooks/useAppColors';
import { ANALYTICS_TEMPLATE_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { metrics } from '@/theme/metrics';

import { AnalyticTemplateButtonTabs } from '../../components/AnalyticTemplateButtonTabs';
import { getRowId, isNetImports, type TemplateRow } from '../../rows';
import { useNextPage } from '../../useNextPage';
import { useSearchRows } from '../../useTemplateRows';
import { hasViews } from '../../views';
import {
  getDatePattern,
  getFactorRows,
  getNetImportRows,
  getPointRows,
  type ValueRow,
  writeValue,
} from '../valueRows';
import { Breakdown } from './Breakdown';
import { DetailLine, LINE_HEIGHT } from './DetailLine';

type AnalyticDetailsDataListProps = { template: Template; item: TemplateRow; isActive: boolean };

const BLOCK_LINES = 10;

const { GrandTotal, SubTotal } = ANALYTICS_TEMPLATE_TABS;
const noRows: readonly ValueRow[] = [];

function useValueRows(
  template: Template,
  item: TemplateRow,
  isSubTotal: boolean,
): readonly ValueRow[] {
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const rows = useSearchRows(template);
  const points = useSelector(
    (state: AnalyticsRoot) => findSeries(selector.apiData(state)?.results, getRowId(item))?.data,
  );
  const flowData = useSelector((state: AnalyticsRoot) =>
    hasViews(template.dataType) ? selector.apiData(state) : undefined,
  );

  if (isNetImports(item)) return getNetImportRows(item, isSubTotal);
  if (isRiskGroup(item)) return getFactorRows(item, rows.filter(isRiskGroup));
  if (isTradeFlowGroup(item)) return flowData ? getOTFDefaultViewData(item, flowData) : noRows;
  return getPointRows(points ?? noRows, template.dataType);
}

/** Fades a long list at both ends, but keeps its first value easy to read. */
function EdgeFade() {
  const { panel } = useAppColors();
  return (
    <LinearGradient
      colors={[panel, `${panel}00`, `${panel}00`, panel]}
      locations={[0, 0.025, 0.95, 1]}
      pointerEvents="none"
      style={StyleSheet.absoluteFill}
    />
  );
}

/** The values of a row by date or by name; those of flows and risks can be broken down. */
export function AnalyticDetailsDataList({
  template,
  item,
  isActive,
}: AnalyticDetailsDataListProps) {
  const { dataType } = template;
  const { bottom } = useSafeAreaInsets();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const frequency = useSelector(selector.frequency);
  const [mode, setMode] = useState<typeof GrandTotal | typeof SubTotal>(GrandTotal);
  const isSubTotal = mode === SubTotal;
  const [opened, setOpened] = useState<ValueRow>();
  const [height, setHeight] = useState(0);
  const newest = useValueRows(template, item, isSubTotal);
  // Only an edge of the neighbouring pages is visible, so they must not delay the page in the
  // middle.
  const drawnLater = useDeferredValue(newest);
  const rows = isActive ? newest : drawnLater;
  // Forecasts begin with their last value, which only the last page has.
  const isShort = isPriceForecast(dataType) || rows.length * LINE_HEIGHT < height;
  const paging = useNextPage(template, isActive, isShort);

  const isRisk = dataType === ANALYTICS_DATA_TYPES.CrudeSupplyRisk;
  const isDated = !hasViews(dataType);
  const pattern = getDatePattern(dataType, frequency);

  if (opened)
    return (
      <Breakdown
        dataType={dataType}
        isActive={isActive}
        onBack={() => setOpened(undefined)}
        row={opened}
        subTitle={isRisk ? 'Sum(Value)' : undefined}
      />
    );

  const renderRow = (row: ValueRow, place: number) => (
    <DetailLine
      key={place}
      label={isDated ? formatDate(row.date, pattern) : row.date}
      onPress={row.hasSubTotal && (isRisk || isSubTotal) ? () => setOpened(row) : undefined}
      style={isRisk && styles.tall}
      value={writeValue(row.value, dataType)}
    />
  );

  const renderBlock = ({ item: start }: ListRow<number>) => (
    <>{rows.slice(start, start + BLOCK_LINES).map(renderRow)}</>
  );

  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.fill}>
      {dataType === ANALYTICS_DATA_TYPES.FlowVolume && (
        <AnalyticTemplateButtonTabs
          handleLeftPress={() => setMode(GrandTotal)}
          handleRightPress={() => setMode(SubTotal)}
          leftActiveTab={!isSubTotal}
          leftText={t('analyticsTemplate.tabLabels.GrandTotal')}
          rightActiveTab={isSubTotal}
          rightText={t('analyticsTemplate.tabLabels.SubTotal')}
          style={styles.switch}
        />
      )}
      <PagingFlatList
        {...paging}
        aria-label={t('analyticsTemplate.tabLabels.Data')}
        contentContainerStyle={{
          paddingTop: isDated ? metrics.gridStep : 0,
          paddingBottom: bottom + 3 * metrics.gridStep,
        }}
        data={getBlocks(rows.length, BLOCK_LINES)}
        emptyTitle={t('analyticsTemplate.noDataFound')}
        estimatedItemSize={BLOCK_LINES * LINE_HEIGHT}
        initialNumToRender={3}
        keyExtractor={String}
        recycleItems
        refreshEnabled={false}
        renderItem={renderBlock}
        style={styles.fill}
        tabIndex={0}
        testID="analytic-details-values"
      />
      {isDated && <EdgeFade />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  switch: { marginHorizontal: 2 * metrics.gridStep, marginVertical: metrics.gridStep },
  tall: { minHeight: LINE_HEIGHT + 20 },
});
