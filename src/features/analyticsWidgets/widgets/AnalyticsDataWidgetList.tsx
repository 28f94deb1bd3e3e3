import type { ComponentProps } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getDiplayListData } from '../datasets';
import type { DatasetFilter } from '../types';
import { AnalyticsDataWidgetListItem } from './AnalyticsDataWidgetListItem';

type AnalyticsDataWidgetListProps = { listData: readonly DatasetFilter[] } & Omit<
  ComponentProps<typeof AnalyticsDataWidgetListItem>,
  'item' | 'index' | 'title'
>;

/** A row for each data set, under their heading. */
export function AnalyticsDataWidgetList({ listData, ...row }: AnalyticsDataWidgetListProps) {
  const titles = getDiplayListData(listData);

  return (
    <ScrollView scrollEnabled={!row.isMiniView}>
      <Text isBold isHeaderView brandColor="headText" style={styles.heading}>
        {t('workspace.analyticData.datasets')}
      </Text>
      {listData.map((item, index) => (
        <AnalyticsDataWidgetListItem
          key={titles[index]}
          {...row}
          index={index}
          item={item}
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
