import { ScrollView, StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { useWidget } from '@/features/workspace/useWidget';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getDiplayListData } from '../datasets';
import { useAnalyticsWidgetFilters } from '../useAnalyticsWidgetFilters';
import { useSavedData } from '../useSavedData';
import { AnalyticsDataWidgetEmpty } from './AnalyticsDataWidgetEmpty';
import { AnalyticsDataWidgetListItem } from './AnalyticsDataWidgetListItem';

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
  const titles = getDiplayListData(filters);

  if (filters.length === 0) return <AnalyticsDataWidgetEmpty onAddDataSetClick={onFilterClick} />;
  return (
    <ScrollView scrollEnabled={!isMiniView}>
      <Text isBold isHeaderView brandColor="headText" style={styles.heading}>
        {t('workspace.analyticData.datasets')}
      </Text>
      {filters.map((item, index) => (
        <AnalyticsDataWidgetListItem
          key={titles[index]}
          index={index}
          isMiniView={isMiniView}
          item={item}
          onDeleteItem={onDeleteItemClick}
          onFilterClick={onFilterClick}
          onItemPress={onItemPress}
          onOptionPress={onOptionPress}
          title={titles[index] ?? ''}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: 2 * metrics.gridStep,
    paddingVertical: 14,
    fontSize: 16,
    lineHeight: 22,
  },
});
