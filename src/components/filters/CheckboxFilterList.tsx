import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';
import { hasWords } from '@/utils/straightenQuotes';

import { FlatList } from '../lists/FlatList';
import { CheckboxFilterItem } from './items/CheckboxFilterItem';
import { SelectAllRow } from './items/SelectAllRow';
import { type ActiveFilterMap, type FilterChoice, MultiFilterModel } from './MultiFilterModel';
import { useSpokenMatches } from './useSpokenMatches';

export type CheckboxFilterListProps = {
  items: readonly FilterChoice[];
  /** The ticked names; the empty list ticks all. */
  activeFilters?: readonly string[];
  /** Trimmed and in lower case. */
  searchText?: string;
  /** Whether the user has typed into the search field. */
  searchTriggered?: boolean;
  /** Receives each new choice; the empty list stands for all. */
  onChange?: (names: string[]) => void;
  /** Called with true when nothing is ticked any more, and with false at the next choice. */
  onSetIsClear?: (isClear: boolean) => void;
  /** Called with the name that the user is about to toggle. */
  onItemChange?: (name: string) => void;
  /** Both get the names that the search has found. */
  onSelectPress?: (found: string[]) => void;
  onClearBtnPress?: (found: string[]) => void;
};

const nothing: readonly string[] = [];

/** A list of boxes of which any number can be ticked. */
export function CheckboxFilterList({
  items,
  activeFilters = nothing,
  searchText = '',
  searchTriggered = false,
  onChange,
  onSetIsClear,
  onItemChange,
  onSelectPress,
  onClearBtnPress,
}: CheckboxFilterListProps) {
  const { model, map, setMap } = useFilterMap(items, activeFilters);
  useChoiceReport(model.fromActiveFilterMap(map), onChange);

  const visibleItems = items.filter(({ Name }) => hasWords(Name, searchText));
  useSpokenMatches({
    isSearching: searchTriggered,
    searchText,
    items,
    countMatches: () => visibleItems.length,
  });

  const toggle = (name: string) => {
    const next = new Map(map).set(name, !map.get(name));
    onItemChange?.(name);
    onSetIsClear?.(false);
    if (![...next.values()].includes(true)) onSetIsClear?.(true);
    setMap(next);
  };

  /** What the search hides keeps its tick, or stays without one. */
  const tickFound = (isTicked: boolean, onPress?: (found: string[]) => void) => {
    const found = visibleItems.map(({ Name }) => Name);
    const next = new Map([...map, ...found.map((name) => [name, isTicked] as const)]);
    onSetIsClear?.(![...next.values()].includes(true));
    setMap(next);
    onPress?.(found);
  };

  return (
    <FlatList
      ListHeaderComponent={
        items.length > 0 ? (
          <SelectAllRow
            onClearAll={() => tickFound(false, onClearBtnPress)}
            onSelectAll={() => tickFound(true, onSelectPress)}
          />
        ) : null
      }
      data={visibleItems}
      extraData={[map, searchText]}
      keyField="Name"
      keyboardShouldPersistTaps="handled"
      renderItem={({ item: { Name } }) => (
        <CheckboxFilterItem
          accessibilityLabel={Name}
          highlightText={searchText}
          onPress={() => toggle(Name)}
          onToggle={() => toggle(Name)}
          selection={map.get(Name) ? 'selected' : 'unselected'}
          title={Name}
        />
      )}
    />
  );
}

/** Which boxes are ticked. Other items or names from outside replace what the user has ticked. */
function useFilterMap(items: readonly FilterChoice[], activeFilters: readonly string[]) {
  const create = () => {
    const model = new MultiFilterModel(items);
    return { items, activeFilters, model, map: model.toActiveFilterMap(activeFilters) };
  };
  const [held, setHeld] = useState(create);

  // Compared by value, because a caller may create its list anew at each render.
  const isSame = dequal(held.items, items) && dequal(held.activeFilters, activeFilters);
  const current = isSame ? held : create();
  if (!isSame) setHeld(current);

  const setMap = (map: ActiveFilterMap) => setHeld((state) => ({ ...state, map }));
  return { model: current.model, map: current.map, setMap };
}

/** Reports each new choice, once the box has been drawn. */
function useChoiceReport(choice: string[], onChange?: (names: string[]) => void) {
  const reported = useRef(choice);

  const report = useEffectEvent(() => {
    if (dequal(choice, reported.current)) return;
    reported.current = choice;
    onChange?.(choice);
  });

  useEffect(() => runOnNextFrame(() => report()), [choice]);
}
