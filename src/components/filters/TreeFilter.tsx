import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { AppConstants } from '@/constants/appConstants';
import { metrics } from '@/theme/metrics';

import { SearchInput } from '../inputs/SearchInput';
import { FlatList } from '../lists/FlatList';
import { KeyboardAvoidingView } from '../screen/KeyboardAvoidingView';
import {
  type FilterEntry,
  FilterModel,
  type FilterModelDelegate,
  type FilterNode,
} from './FilterModel';
import { getMatchingSearchCount } from './getMatchingSearchCount';
import { CommodityFilterItem } from './items/CommodityFilterItem';
import { SelectAllRow } from './items/SelectAllRow';
import { useSpokenMatches } from './useSpokenMatches';

export type TreeFilterProps = {
  items: readonly FilterEntry[];
  /** The ticked names; the empty list ticks all. */
  activeFilters?: readonly string[];
  /** Names that limit the tree, when there are any. */
  defaultValue?: readonly string[];
  /** Receives each new choice; the empty list stands for all. */
  onChange?: (names: string[]) => void;
  /** Called with true when nothing is ticked any more, and with false at the next choice. */
  onSetIsClear?: (isClear: boolean) => void;
  searchPlaceholder: string;
};

/** The edges that filter screens keep clear of. */
export const EDGES = ['bottom'] as const;

const SEARCH_DELAY = 200;
const nothing: readonly string[] = [];

/** A tree of boxes, opened branch by branch or by a search. */
export function TreeFilter({
  items: givenItems,
  activeFilters = nothing,
  defaultValue = nothing,
  onChange,
  onSetIsClear,
  searchPlaceholder,
}: TreeFilterProps) {
  const [search, setSearch] = useState('');
  const searchText = useSearchText(search);
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const { model, items, map } = useTreeChoice({
    givenItems,
    activeFilters,
    defaultValue,
    searchText,
    onChange,
    onSetIsClear,
  });
  useSpokenMatches({
    isSearching: useHasChanged(searchText),
    searchText,
    items,
    term: search,
    countMatches: () => getMatchingSearchCount(items, search),
  });

  const isExpanded = (node: FilterNode) => searchText !== '' || expanded.has(node.path);

  const expand = ({ path }: FilterNode) => {
    // A branch that is closed forgets what was open in it.
    const others = [...expanded].filter((other) => !`${other}/`.startsWith(`${path}/`));
    setExpanded(new Set(expanded.has(path) ? others : [...expanded, path]));
  };

  const toggle = (node: FilterNode) => {
    onSetIsClear?.(false);
    model.toggleNode(node);
  };

  const toggleAll = (isTicked: boolean) => {
    onSetIsClear?.(false);
    model.toggleAll(isTicked);
  };

  return (
    <SafeAreaView edges={EDGES} style={styles.fill}>
      {model.getNodesCount() > AppConstants.MAX_FACET_ITEMS && (
        <SearchInput
          onChangeText={setSearch}
          placeholder={searchPlaceholder}
          style={styles.search}
          value={search}
        />
      )}
      <KeyboardAvoidingView keyboardVerticalOffset={160} style={styles.fill}>
        <FlatList
          ListHeaderComponent={
            items.length > 0 ? (
              <SelectAllRow
                onClearAll={() => toggleAll(false)}
                onSelectAll={() => toggleAll(true)}
              />
            ) : null
          }
          data={getRows(model.getNodes(), model.isNodeVisible, isExpanded)}
          extraData={[map, searchText, expanded]}
          keyField="path"
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <CommodityFilterItem
              isExpanded={isExpanded(item)}
              item={item}
              itemLevelOffset={model.getMinItemLevel()}
              onExpand={expand}
              onItemPress={toggle}
              searchText={searchText}
              selection={model.getNodeSelection(item)}
            />
          )}
        />
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

/**
 * The rows that are in sight, top to bottom: a long tree is one flat list, drawn where it is seen.
 */
function getRows(
  nodes: readonly FilterNode[],
  isVisible: (node: FilterNode) => boolean,
  isExpanded: (node: FilterNode) => boolean,
): FilterNode[] {
  const rows: FilterNode[] = [];
  const add = (node: FilterNode) => {
    if (!isVisible(node)) return;
    rows.push(node);
    if (isExpanded(node)) node.children.forEach(add);
  };
  nodes.forEach(add);
  return rows;
}

/** The search text, once the typing pauses. */
function useSearchText(search: string) {
  const [searchText, setSearchText] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setSearchText(search.trim().toLowerCase()), SEARCH_DELAY);
    return () => clearTimeout(timer);
  }, [search]);
  return searchText;
}

/** True as soon as the text has once differed from the first one. */
function useHasChanged(text: string) {
  const [first] = useState(text);
  const [hasChanged, setHasChanged] = useState(false);
  if (!hasChanged && text !== first) setHasChanged(true);
  return hasChanged;
}

type TreeChoiceInput = Pick<TreeFilterProps, 'onChange' | 'onSetIsClear'> & {
  givenItems: readonly FilterEntry[];
  activeFilters: readonly string[];
  defaultValue: readonly string[];
  searchText: string;
};

/** For a model that only has to say what a stored choice ticks. */
const nobody: FilterModelDelegate = {
  setActiveFilterMap: () => {},
  getActiveFilterMap: () => new Map(),
  getSearchText: () => '',
};

/** The ticked boxes and the model that changes them; reports each new choice. */
function useTreeChoice({
  givenItems,
  activeFilters,
  defaultValue,
  searchText,
  onChange,
  onSetIsClear,
}: TreeChoiceInput) {
  const start = (items: readonly FilterEntry[]) => ({
    items,
    map: new FilterModel(items, nobody, defaultValue).getActiveFilterMap(activeFilters),
  });
  const [held, setHeld] = useState(() => start(givenItems));
  const firstMap = useRef(held.map);

  // A list of the same length is the same tree, loaded again while the user is ticking.
  const isNewTree = givenItems.length !== held.items.length;
  const current = isNewTree ? start(givenItems) : held;
  if (isNewTree) setHeld(current);

  const delegate: FilterModelDelegate = {
    setActiveFilterMap(map) {
      setHeld({ items: current.items, map });
      if (![...map.values()].includes(true)) onSetIsClear?.(true);
    },
    getActiveFilterMap: () => current.map,
    getSearchText: () => searchText,
  };
  const model = new FilterModel(current.items, delegate, defaultValue);

  const report = useEffectEvent(() => onChange?.(model.getActiveFilters()));
  useEffect(() => {
    if (current.map !== firstMap.current) report();
  }, [current.map]);

  return { model, ...current };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { marginHorizontal: 2 * metrics.gridStep, marginBottom: metrics.gridStep },
});
