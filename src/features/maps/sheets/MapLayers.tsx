import { useDeferredValue, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { CheckboxFilterItem } from '@/components/filters/items/CheckboxFilterItem';
import { SearchInput } from '@/components/inputs/SearchInput';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { countMatches, getNodeSelection, getRows, type LayerRow, toggleNode } from '../layerChoice';
import type { KeyedLayerNode } from '../types';

type MapLayersProps = {
  tree: readonly KeyedLayerNode[];
  choice: string[];
  onChange: (choice: string[]) => void;
};

const INDENT = 24;

/** The tree of layers, opened branch by branch or by a search. */
export function MapLayers({ tree, choice, onChange }: MapLayersProps) {
  const [searchValue, setSearchValue] = useState('');
  const [expanded, setExpanded] = useState<string[]>([]);
  /** Decides which of two counts is shown during a search. */
  const [latestAction, setLatestAction] = useState<'layers' | 'results'>('layers');
  const searchText = useDeferredValue(searchValue.trim().toLowerCase());
  const isExpanded = (key: string) => searchText !== '' || expanded.includes(key);
  const matches = countMatches(tree, searchText);
  const count = tree.filter(
    (node) => getNodeSelection({ node, parents: [] }, choice) !== 'unselected',
  ).length;
  const chosenText = count > 0 ? t('maps.LayersCount', { count }) : '';

  function choose(next: string[]) {
    setLatestAction('layers');
    onChange(next);
  }

  function search(text: string) {
    setLatestAction('results');
    setSearchValue(text);
  }

  function renderRow(row: LayerRow) {
    const { key, node, parents } = row;
    const isGroup = node.children.length > 0;
    const toggle = () => choose(toggleNode(row, choice));
    const expand = () =>
      setExpanded(
        expanded.includes(key) ? expanded.filter((other) => other !== key) : [...expanded, key],
      );
    const chevron = isExpanded(key) ? 'Entypo/chevron-thin-up' : 'Entypo/chevron-thin-down';
    return (
      <View key={key} style={{ paddingLeft: parents.length * INDENT }}>
        <CheckboxFilterItem
          accessibilityLabel={node.name}
          highlightText={searchText}
          isExpanded={isExpanded(key)}
          onPress={isGroup ? expand : toggle}
          onToggle={toggle}
          rightIcon={isGroup ? chevron : undefined}
          selection={getNodeSelection(row, choice)}
          title={node.name}
        />
      </View>
    );
  }

  return (
    <KeyboardAvoidingView keyboardVerticalOffset={160} style={styles.fill}>
      <SearchInput
        onChangeText={search}
        placeholder={t('maps.searchLayers')}
        style={styles.search}
        value={searchValue}
      />
      {matches > 0 ? (
        <>
          <View style={styles.header}>
            <Text brandColor="label">
              {searchText && latestAction === 'results'
                ? t('maps.LayersSearchCount', { count: matches })
                : chosenText}
            </Text>
            <Text
              accessibilityLabel={t('filtersCommon.clearAll')}
              accessibilityRole="button"
              onPress={() => choose([])}
              type="link"
            >
              {t('filtersCommon.clearAll')}
            </Text>
          </View>
          <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
            {getRows(tree, searchText, isExpanded).map(renderRow)}
          </ScrollView>
        </>
      ) : (
        <Empty message={t('maps.noSearchLayersData')} />
      )}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { marginHorizontal: 2 * metrics.gridStep, marginTop: metrics.gridStep },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: 2 * metrics.gridStep,
  },
});
