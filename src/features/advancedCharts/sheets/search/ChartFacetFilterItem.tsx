import { View } from 'react-native';

import { ButtonDateInputList } from '@/components/filters/items/ButtonDateInputList';
import { LineItem } from '@/components/rows/LineItem';
import {
  type AnalyticsComponentType,
  analyticsYearFullFormMap,
  analyticsYearShortFormMap,
} from '@/features/analytics/constants';
import { type AnalyticsFilterItem, hasAll, hasSelection } from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP } from '@/features/charts/filterKeys';
import { readSavedDay, toSavedDay } from '@/features/workspace/helpers/savedDays';
import { t, tName } from '@/i18n/t';
import { getOwn } from '@/utils/getOwn';

import type { SelectionParams } from './searchParams';
import { styles } from './styles';

type ChartFacetFilterItemProps = {
  item: AnalyticsFilterItem;
  chartType?: AnalyticsComponentType;
  /** The range that belongs to a period. */
  customDateData?: AnalyticsFilterItem;
  onItemPress: (item: AnalyticsFilterItem) => void;
  updateSelectedValues: SelectionParams['updateSelectedValues'];
};

function describe(item: AnalyticsFilterItem) {
  if (!hasSelection(item)) return t('common.selectMsg');
  return hasAll(item) ? t('common.all') : item.values.join(', ');
}

export function ChartFacetFilterItem({
  item,
  chartType,
  customDateData,
  onItemPress,
  updateSelectedValues,
}: ChartFacetFilterItemProps) {
  const { key, displayName = key, values, allValues, isVisible } = item;
  if (!isVisible) return null;

  if (key === CHART_FILTER_MAP.Period) {
    const [startDate, endDate] = (customDateData?.values ?? []).map((day) =>
      readSavedDay(day).format(),
    );
    return (
      <View style={styles.padded}>
        <ButtonDateInputList
          endDate={endDate}
          initialPeriodType={allValues.indexOf(
            getOwn(analyticsYearShortFormMap, values[0] ?? '') ?? '',
          )}
          listOptions={allValues}
          onSelection={({ addAdditionalPrices: period = '', ...range }) =>
            updateSelectedValues(
              [
                getOwn(analyticsYearFullFormMap, period) ?? period,
                toSavedDay(range.startDate),
                toSavedDay(range.endDate),
              ],
              key,
            )
          }
          startDate={startDate}
          title={t('workspace.filters.period.title')}
        />
      </View>
    );
  }

  const hasChoices = allValues.length > 0;
  return (
    <LineItem
      disabled={!hasChoices}
      onPress={() => onItemPress(item)}
      rightIcon={hasChoices ? 'Entypo/chevron-thin-right' : undefined}
      style={!hasChoices && chartType === 'advChart' && styles.dimmed}
      subTitle={describe(item)}
      title={tName(displayName)}
    />
  );
}
