import { HighlightedCheckboxItem } from '@/components/filters/items/HighlightedCheckboxItem';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { LoadType } from '@/constants/contentEnums';
import type { AnalyticsComponentType } from '@/features/analytics/constants';
import type { SeriesRow } from '@/records/series/types';

import { styles } from './styles';

type ChartFilterSymbolListProps = {
  chartType?: AnalyticsComponentType;
  data: readonly SeriesRow[];
  isLoading: boolean;
  /** Why the next page is missing. */
  error: unknown;
  hasMore: boolean;
  onLoad: () => void;
  selectedData: readonly SeriesRow[];
  onToggle: (row: SeriesRow) => void;
};

export function ChartFilterSymbolList({
  chartType,
  data,
  isLoading,
  error,
  hasMore,
  onLoad,
  selectedData,
  onToggle,
}: ChartFilterSymbolListProps) {
  const renderItem = ({ item }: { item: SeriesRow }) => {
    const { key, mediumDescription, shortDescription = '' } = item;
    const label = (
      mediumDescription || (chartType === 'advChart' ? `${key} ${shortDescription}` : key)
    ).trim();
    return (
      <HighlightedCheckboxItem
        isChecked={selectedData.some((one) => one.key === key)}
        onClick={() => onToggle(item)}
        testId={`symbol-${label}`}
        text={label}
      />
    );
  };

  return (
    <PagingFlatList
      contentContainerStyle={styles.rows}
      data={data}
      error={isLoading ? null : error}
      errorFrom={LoadType.PageLoad}
      keyExtractor={({ key }, index) => `${key}_${index}`}
      loadType={isLoading ? LoadType.PageLoad : LoadType.Idle}
      nextPage={hasMore ? data.length : -1}
      onLoad={onLoad}
      refreshEnabled={false}
      renderItem={renderItem}
    />
  );
}
