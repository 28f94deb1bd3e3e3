import { ScrollView, StyleSheet, View } from 'react-native';

import { LineItem } from '@/components/rows/LineItem';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { useAccessibilityFocus } from '@/hooks/accessibility/useAccessibilityFocus';
import { useTopic } from '@/hooks/useTopic';
import { FocusTopics } from '@/hub/FocusTopics';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { MapView } from '../components/MapView';
import { countAssets, getSearchItemDscr } from '../searchResults';
import type { MapContainerInfo, SearchResultNode } from '../types';

type MapResultsProps = {
  containerInfo: MapContainerInfo;
  nodes: readonly SearchResultNode[];
  onEnter: (node: SearchResultNode) => void;
  onMapPress: () => void;
};

/** One level of the results of a search. */
export function MapResults({ containerInfo, nodes, onEnter, onMapPress }: MapResultsProps) {
  const [header, focusHeader] = useAccessibilityFocus<View>();
  useTopic(FocusTopics.MAP_SEARCH_RESULTS, focusHeader);

  return (
    <View style={styles.fill}>
      <View accessible ref={header}>
        <TextSeparator
          label={t('maps.searchResultHeader', { count: countAssets(nodes) })}
          removeBackgroundColor
          testId="map-search-header"
        />
      </View>
      <ScrollView contentContainerStyle={styles.rows} keyboardShouldPersistTaps="handled">
        {nodes.map((node) => (
          <LineItem
            key={node.key}
            onPress={() => onEnter(node)}
            rightIcon="Entypo/chevron-thin-right"
            subTitle={getSearchItemDscr(node)}
            testId={`filter-item-${node.name}`}
            title={node.name}
          />
        ))}
      </ScrollView>
      <MapView containerInfo={containerInfo} onPress={onMapPress} viewType="map" />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  rows: { paddingBottom: metrics.bottomBarHeight },
});
