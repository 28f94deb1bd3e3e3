import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/inputs/Checkbox';
import { FlatList } from '@/components/lists/FlatList';
import { Text } from '@/components/text/Text';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import type { PriceSymbol } from '@/features/prices/types';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { subscribeBackButton } from '@/platform/device/backButton';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { ChartSelection } from '../useTopicPageChartSelection';

type SelectChartItemsProps = {
  items: readonly PriceSymbol[];
  chartState: ChartSelection;
  /** Only the bar: the grid page has tick boxes of its own. */
  isTableMode?: boolean;
};

/** Lets the user tick the symbols of the chart. Only Done and Cancel lead out of it. */
export function SelectChartItems({ items, chartState, isTableMode }: SelectChartItemsProps) {
  const styles = useThemeStyle(styleCreator);
  const { selected, onCheckPress, resetToDefaults } = chartState;
  const count = items.filter((item) => selected.includes(item.Symbol)).length;

  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? subscribeBackButton(() => true) : undefined), [isFocused]);

  const renderRow = ({ item }: { item: PriceSymbol }) => {
    const isSelected = selected.includes(item.Symbol);
    const toggle = () => void onCheckPress(item.Symbol);
    return (
      <View style={styles.row}>
        <Checkbox
          accessibilityLabel={item.Description ?? item.Symbol}
          onPress={toggle}
          selection={isSelected ? 'selected' : 'unselected'}
          testId="select-symbol-to-chart"
        />
        <SymbolItemContainer
          isShowChart
          isInChart={isSelected}
          item={item}
          onPress={toggle}
          style={styles.fill}
        />
      </View>
    );
  };

  return (
    <>
      <View style={styles.bar}>
        <View style={styles.fill}>
          <Text
            isBold
            accessibilityLabel="select symbols to chart"
            testId="select-symbols-to-chart"
          >
            {t('topicPage.menuOptions.selectSymbols')}
          </Text>
          <Text brandColor="label">{t('topicPage.menuOptions.symbolsSelected', { count })}</Text>
        </View>
        <Text
          accessibilityLabel="reset"
          accessibilityRole="button"
          brandColor="link"
          onPress={() => resetToDefaults(items)}
          testId="reset"
        >
          {t('topicPage.menuOptions.reset')}
        </Text>
      </View>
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
const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: step,
      paddingHorizontal: 2 * step,
      backgroundColor: colors.panel,
    },
    content: { padding: 2 * step, paddingBottom: metrics.bottomBarHeight + 2 * step },
    row: { flexDirection: 'row', alignItems: 'center', gap: 1.5 * step, marginBottom: step },
  });
