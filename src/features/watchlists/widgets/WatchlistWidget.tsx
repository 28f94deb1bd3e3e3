import { StyleSheet, View } from 'react-native';

import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';

import { ListTabs } from './ListTabs';
import { getListTab } from './savedData';
import { WatchlistContent } from './WatchlistContent';

/** One watchlist as a table, under the choice between own and curated lists. */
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

const styles = StyleSheet.create({ fill: { flex: 1 } });
