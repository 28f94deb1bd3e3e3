import { StyleSheet } from 'react-native';

import { FlatList } from '@/components/lists/FlatList';
import { SelectSymbolItem } from '@/components/rows/SelectSymbolItem';
import { ChartPickerBar } from '@/components/screen/ChartPickerBar';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import type { PriceSymbol } from '@/records/prices/types';
import { metrics } from '@/theme/metrics';

import type { ChartSelection } from '../useTopicPageChartSelection';

type SelectChartItemsProps = {
  items: readonly PriceSymbol[];
  chartState: ChartSelection;
  /** Only the bar: the grid page has tick boxes of its own. */
  isTableMode?: boolean;
};

/** Lets the user tick the symbols of the chart. */
export function SelectChartItems({ items, chartState, isTableMode }: SelectChartItemsProps) {
  const { selected, onCheckPress, resetToDefaults } = chartState;
  const count = items.filter((item) => selected.includes(item.Symbol)).length;

  const renderRow = ({ item }: { item: PriceSymbol }) => {
    const isSelected = selected.includes(item.Symbol);
    const toggle = () => void onCheckPress(item.Symbol);
    return (
      <SelectSymbolItem
        isActive
        checked={isSelected}
        label={item.Description}
        onPress={toggle}
        symbol={item.Symbol}
        testId="select-symbol-to-chart"
      >
        <SymbolItemContainer isShowChart isInChart={isSelected} item={item} onPress={toggle} />
      </SelectSymbolItem>
    );
  };

  return (
    <>
      <ChartPickerBar area="topicPage" count={count} onReset={() => resetToDefaults(items)} />
      {!isTableMode && (
        <FlatList
          contentContainerStyle={styles.content}
          data={items}
          extraData={selected}
          keyField="Symbol"
          renderItem={renderRow}
          style={styles.fill}
        />
      )}
    </>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { padding: 2 * step, paddingBottom: metrics.bottomBarHeight + 2 * step },
});
