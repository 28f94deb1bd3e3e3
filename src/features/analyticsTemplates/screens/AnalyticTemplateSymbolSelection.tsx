import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Checkbox } from '@/components/inputs/Checkbox';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useRowBlocks } from '@/components/lists/useRowBlocks';
import { ChartPickerBar } from '@/components/screen/ChartPickerBar';
import { PressArea } from '@/components/touch/PressArea';
import { asSeriesList, getFirstSymbol, getSeriesCode } from '@/features/analytics/rules/series';
import { getId } from '@/features/analytics/slice';
import type { AnalyticsSeries, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';
import { testIdProps } from '@/utils/testIdProps';

import { AnalyticTemplateDataItem } from '../components/AnalyticTemplateDataItem';
import { describeSeries, getRowTitle, joinFields } from '../rowTexts';
import { useNextRows } from '../useNextPage';
import { useSearchRows } from '../useTemplateRows';
import type { WorkingSelection } from '../useWorkingSelection';

type AnalyticTemplateSymbolSelectionProps = {
  template: Template;
  chartState: WorkingSelection;
};

/** The series of a template, to be ticked for its chart. */
export function AnalyticTemplateSymbolSelection({
  template,
  chartState,
}: AnalyticTemplateSymbolSelectionProps) {
  const { dataType } = template;
  const { selected, onCheckPress, resetToDefaults } = chartState;
  const items = asSeriesList(useSearchRows(template));
  const paddingTop = useHeaderHeight({ withTabBar: false, joinsBars: true });
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const conversion = useSelector(selector.selectedConversion);
  const isTicked = (item: AnalyticsSeries) => selected.includes(getSeriesCode(item, dataType));

  const bar = useRef<View>(null);
  useEffect(() => {
    if (isIOS) void setAccessibilityFocusOnElement(bar.current);
  }, []);

  const renderRow = (item: AnalyticsSeries, index: number) => (
    <PressArea
      key={index}
      {...testIdProps('select-symbol-to-chart', {
        checked: isTicked(item),
        accessibilityLabel: joinFields([
          getRowTitle(item, dataType),
          describeSeries(item, dataType, conversion),
        ]),
      })}
      accessibilityRole="checkbox"
      accessibilityValue={{
        text: t('common.placeOutOf', { place: index + 1, count: items.length }),
      }}
      accessible
      onPress={() => onCheckPress(getSeriesCode(item, dataType))}
      style={styles.row}
    >
      <Checkbox
        accessible={false}
        selection={isTicked(item) ? 'selected' : 'unselected'}
        style={styles.box}
      />
      <View pointerEvents="none" style={styles.fill}>
        <AnalyticTemplateDataItem {...template} isChartMode item={item} />
      </View>
    </PressArea>
  );

  return (
    <View style={[styles.fill, { paddingTop }]}>
      <ChartPickerBar
        ref={bar}
        area="analyticsTemplate"
        count={selected.length}
        onReset={() => resetToDefaults([getFirstSymbol(items, dataType)])}
      />
      <PagingFlatList
        {...useRowBlocks(items, renderRow)}
        {...useNextRows(template, items.length)}
        contentContainerStyle={styles.content}
        refreshEnabled={false}
        style={styles.fill}
      />
    </View>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { padding: 2 * step, paddingBottom: metrics.bottomBarHeight + 2 * step },
  row: { flexDirection: 'row', alignItems: 'center', gap: 1.5 * step },
  box: { marginBottom: step },
});
