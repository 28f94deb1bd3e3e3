import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { LoadType } from '@/constants/contentEnums';
import type { MiniWidgetProps, WidgetProps } from '@/features/workspace/widgetProps';
import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { MOCMarketActivityRow, renderOrderCell } from '../components/MOCMarketActivityRow';
import { MOCOrderTypeInfo } from '../components/orderMarks';
import { MOCWidgetFrame } from './MOCWidgetFrame';
import { useMarketActivity } from './useMOCData';
import { WindowTitle } from './WindowTitle';

const testIds = { error: 'market-activity-error', empty: 'market-activity-empty' };

const CARD_ORDERS = 2;

/** Every order of one market's window. */
export function MOCMarketActivity(props: WidgetProps) {
  const { isTablet } = useTabletContext();
  const isNarrow = useIsNarrowTablet();
  const styles = useThemeStyle(styleCreator);
  const { load, orders, metadata } = useMarketActivity(props);
  // The refresh indicator is only shown when the user has pulled the list.
  const [wasPulled, setPulled] = useState(false);

  return (
    <MOCWidgetFrame isEmpty={orders.length === 0} load={load} testIds={testIds}>
      <PagingFlatList
        recycleItems
        ListHeaderComponent={
          <WindowTitle filter={load.filter.appliedFilters} metadata={metadata} />
        }
        contentContainerStyle={styles.list}
        data={orders}
        forceViewType={isTablet ? 'grid' : 'list'}
        keyField="OrderId"
        loadType={wasPulled && load.isFetching ? LoadType.Refresh : LoadType.Idle}
        numColumns={isTablet && !isNarrow ? 2 : 1}
        onLoad={() => {
          setPulled(true);
          load.reload();
        }}
        renderItem={renderOrderCell}
        style={styles.fill}
      />
    </MOCWidgetFrame>
  );
}

/** The latest orders, on the card of their container. */
export function MOCMarketActivityMiniwidget(props: MiniWidgetProps) {
  const styles = useThemeStyle(styleCreator);
  const { load, orders, metadata } = useMarketActivity(props);

  return (
    <MOCWidgetFrame isMiniView isEmpty={orders.length === 0} load={load} testIds={testIds}>
      <View style={styles.card}>
        <WindowTitle
          isMiniView
          filter={load.filter.appliedFilters}
          metadata={metadata}
          style={styles.title}
        />
        {orders.slice(0, CARD_ORDERS).map((order) => (
          <MOCMarketActivityRow key={order.OrderId} isMiniView item={order} />
        ))}
      </View>
      <MOCOrderTypeInfo />
    </MOCWidgetFrame>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1, backgroundColor: colors.background },
    list: {
      paddingTop: 2 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingBottom: metrics.bottomBarHeight + 3 * metrics.gridStep,
    },
    title: { paddingVertical: 0 },
    card: {
      flex: 1,
      gap: metrics.gridStep,
      overflow: 'hidden',
      padding: metrics.gridStep,
      backgroundColor: colors.background,
    },
  });
