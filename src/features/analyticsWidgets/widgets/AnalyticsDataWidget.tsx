import { useWidget } from '@/features/workspace/useWidget';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';

import { useAnalyticsWidgetFilters } from '../useAnalyticsWidgetFilters';
import { useSavedData } from '../useSavedData';
import { AnalyticsDataWidgetEmpty } from './AnalyticsDataWidgetEmpty';
import { AnalyticsDataWidgetList } from './AnalyticsDataWidgetList';

const ROWS_OF_CARD = 10;

type AnalyticsDataWidgetProps = AnyWidgetProps & {
  onItemPress?: (target: { filterIndex: number }) => void;
};

/** The data sets of a tab as a list, in full and on the card. */
export function AnalyticsDataWidget(props: AnalyticsDataWidgetProps) {
  const { isMiniView, onItemPress } = props;
  const { saveData } = useWidget(props);
  const saved = useSavedData(props.widgetTabData);
  const { onFilterClick, onOptionPress, onDeleteItemClick } = useAnalyticsWidgetFilters(
    saved,
    'analyticsData',
    saveData,
  );
  const filters = isMiniView ? saved.filters.slice(0, ROWS_OF_CARD) : saved.filters;

  if (filters.length === 0) return <AnalyticsDataWidgetEmpty onAddDataSetClick={onFilterClick} />;
  return (
    <AnalyticsDataWidgetList
      isMiniView={isMiniView}
      listData={filters}
      onDeleteItem={onDeleteItemClick}
      onFilterClick={onFilterClick}
      onItemPress={onItemPress}
      onOptionPress={onOptionPress}
    />
  );
}
