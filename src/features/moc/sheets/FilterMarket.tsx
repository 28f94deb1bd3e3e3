import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { type FilterScreenParams, useFilterParams } from '@/components/filters/filterScreenParams';
import { RadioFilterItem } from '@/components/filters/items/RadioFilterItem';
import type { StateSelector } from '@/components/filters/StateSelector';
import { useSpokenMatches } from '@/components/filters/useSpokenMatches';
import { SearchInput } from '@/components/inputs/SearchInput';
import { FlatList } from '@/components/lists/FlatList';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import type { MOCMarket } from '../types';

export type MarketSource = {
  marketsSelector: StateSelector<readonly MOCMarket[] | null>;
  /** Asks for the markets again. */
  refreshMarkets: () => void;
};

export type FilterMarketParams = FilterScreenParams<string | undefined> & MarketSource;

/** The choice of a market. */
export function FilterMarket() {
  const { marketsSelector, refreshMarkets, activeFilters, onChange } =
    useFilterParams<FilterMarketParams>();
  const markets = useSelector(marketsSelector);
  const [selected, setSelected] = useState(activeFilters);
  const [text, setText] = useState<string>();
  const query = text?.trim().toLowerCase() ?? '';
  const shown = markets?.filter(({ Market }) => Market.toLowerCase().includes(query)) ?? [];

  const refresh = useEffectEvent(refreshMarkets);
  useEffect(() => void refresh(), []);
  useSpokenMatches({
    isSearching: text !== undefined,
    searchText: query,
    items: markets,
    countMatches: () => shown.length,
  });

  const choose = (market: string) => () => {
    setSelected(market);
    onChange?.(market);
  };

  return (
    <KeyboardAvoidingView style={styles.fill}>
      <SearchInput
        onChangeText={setText}
        placeholder={t('moc.filter.market.searchPlaceholder')}
        style={styles.field}
        value={text}
      />
      <FlatList
        contentContainerStyle={styles.content}
        data={shown}
        extraData={[selected, query]}
        keyField="Market"
        keyboardShouldPersistTaps="handled"
        renderItem={({ item: { Market } }) => (
          <RadioFilterItem
            highlightText={query}
            isSelected={Market === selected}
            onPress={choose(Market)}
            onToggle={choose(Market)}
            title={Market}
          />
        )}
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  field: { margin: 2 * metrics.gridStep },
  content: { paddingBottom: 12 * metrics.gridStep },
});
