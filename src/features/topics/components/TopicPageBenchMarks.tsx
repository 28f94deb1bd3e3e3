import { type FunctionComponent, useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { BenchMarkItem } from '@/features/prices/components/BenchMarkItem';
import { useAlertsContext } from '@/hooks/context/useAlertsContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { metrics } from '@/theme/metrics';

import { fetchKeyPrices } from '../actions';
import type { TopicTabParams } from './topicParams';
import { useTopicPageSelector } from '../useTopicPageSelector';
import { KeyPricePreviewPager } from './KeyPricePreviewPager';

/** The key prices of a page in one strip. A long press previews them. */
export function TopicPageBenchMarks({ id, serviceline, commodity }: TopicTabParams) {
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const { setEnvironment } = useAlertsContext();
  const { selector } = useTopicPageSelector(id);
  const { data } = useSelector(selector.getKeyPrices);

  useEffect(() => {
    dispatch(fetchKeyPrices({ serviceline, commodity }));
  }, [dispatch, serviceline, commodity]);

  const preview = (symbol: string) => {
    const symbols = data ?? [];
    const props = { symbols, symbol, isAlertFeed: false };
    setEnvironment({ loader: () => {}, data: symbols });
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PreviewCardDialog,
      params: {
        showOnTop: true,
        showMargins: false,
        ScreenComponent: KeyPricePreviewPager as FunctionComponent<object>,
        props,
      },
    });
  };

  if (data?.length === 0) return null;
  const units = new Set(data?.map(({ UOM }) => UOM));
  return (
    <View style={{ minHeight: isTablet ? 150 : 110 }} testID="key-prices">
      <FlatList
        horizontal
        contentContainerStyle={styles.content}
        data={data}
        keyExtractor={(item) => item.Symbol}
        renderItem={({ item }) => (
          <BenchMarkItem
            item={item}
            onLongPress={() => preview(item.Symbol)}
            showsUnit={units.size > 1}
          />
        )}
        showsHorizontalScrollIndicator={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: metrics.gridStep, paddingHorizontal: 2 * metrics.gridStep },
});
