import { StyleSheet, View } from 'react-native';

import { openChartSearch } from '@/features/charts/useChartMenu';
import { WidgetHeaderIcon } from '@/features/workspace/components/WidgetHeaderIcon';

/** The buttons that add series to the chart. */
export function AdvChartingTopMenu() {
  return (
    <>
      <View style={styles.mirrored}>
        <WidgetHeaderIcon
          accessibilityLabel="Compare by Filter"
          name="Octicons/git-compare"
          onPress={() => openChartSearch('compareByFilters', 'advChart')}
          testId="compare-by-filter"
        />
      </View>
      <WidgetHeaderIcon
        accessibilityLabel="Search by Filter"
        name="Tavrin/tab_search"
        onPress={() => openChartSearch('searchByFilters', 'advChart')}
        testId="search-by-filter"
      />
    </>
  );
}

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
