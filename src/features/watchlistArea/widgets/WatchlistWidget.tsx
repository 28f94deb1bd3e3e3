import { StyleSheet, View } from 'react-native';

import { getListTab } from '@/features/workspace/savedWatchlist';
import { useWidget } from '@/features/workspace/useWidget';
import type { MiniWidgetProps, WidgetProps } from '@/features/workspace/widgetProps';

import { ListTabs } from './ListTabs';
import { WatchlistContent } from './WatchlistContent';
import { WatchlistMiniContent } from './WatchlistMiniContent';

/** One watchlist as a table, below the tabs for own and public lists. */
export function WatchlistWidget(props: WidgetProps) {
  const { saveData } = useWidget(props);
  const tab = getListTab(props.widgetTabData, props.isPublic);

  return (
    <View style={styles.fill}>
      <ListTabs onChange={(selectedTab) => saveData({ selectedTab })} tab={tab} />
      <WatchlistContent key={tab} {...props} />
    </View>
  );
}

/** The same on the card of its container. */
export function WatchlistMiniWidget(props: MiniWidgetProps) {
  return (
    <View style={styles.fill}>
      <ListTabs tab={getListTab(props.widgetTabData, props.isPublic)} />
      <WatchlistMiniContent {...props} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
