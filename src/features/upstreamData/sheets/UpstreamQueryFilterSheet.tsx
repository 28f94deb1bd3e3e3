import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { RadioFilterItem } from '@/components/filters/items/RadioFilterItem';
import { useSpokenMatches } from '@/components/filters/useSpokenMatches';
import { SearchInput } from '@/components/inputs/SearchInput';
import { FlatList } from '@/components/lists/FlatList';
import { PagingPlaceholder } from '@/components/lists/PagingPlaceholder';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { LoadType } from '@/constants/contentEnums';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { hasWords } from '@/utils/straightenQuotes';

import { getQueryData, setQueryData, updateQueryOffset } from '../slice';
import type { UpstreamQueryData } from '../types';
import { useUpstreamFilter } from '../useUpstreamFilter';

type UpstreamQueryFilterParams = {
  /** The kind of choice in this sheet, and the placeholder of its search field. */
  queryView: { member: keyof UpstreamQueryData; searchText: string };
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.UpstreamQueryFilter]: UpstreamQueryFilterParams;
  }
}

/**
 * Lets the user choose a saved query, a data type or a data set by its name. "Done" stores the
 * choice.
 */
export function UpstreamQueryFilterSheet({
  queryView,
  ...sheet
}: UpstreamQueryFilterParams & OverlayProps) {
  const dispatch = useDispatch();
  const { member } = queryView;
  const queryData = useSelector(getQueryData);
  const value = queryData[member];
  // Read here, so that a list that is still being loaded appears in the open sheet.
  const { getChoices, getRequest } = useUpstreamFilter();
  const data: readonly NonNullable<typeof value>[] = getChoices(member, queryData);
  const { error, isLoading, refetch } = getRequest(member);
  const [selection, setSelection] = useState(value);
  const [typed, setTyped] = useState<string>();
  const isChanged = selection?.name !== value?.name;
  useUnsavedWork(isChanged);
  const searchText = typed?.trim().toLowerCase() ?? '';
  const matches = data.filter(({ name }) => name && hasWords(name, searchText));

  useSpokenMatches({
    isSearching: typed !== undefined,
    searchText,
    items: data.length,
    countMatches: () => matches.length,
  });

  const confirm = () => {
    dispatch(updateQueryOffset({ action: 'reset' }));
    // What is chosen by hand is no longer that of the saved query, which can then be chosen again.
    dispatch(setQueryData({ data: { savedQuery: undefined, [member]: selection } }));
    sheet.onDismiss();
  };

  return (
    <BottomSheet {...sheet} isGapScreen title={t('filtersCommon.title')} withCloseButton>
      <View style={styles.search}>
        <SearchInput
          onChangeText={setTyped}
          placeholder={queryView.searchText}
          value={typed ?? ''}
        />
      </View>
      <FlatList
        ListEmptyComponent={
          <PagingPlaceholder
            emptyMessage={t('upstreamData.savedQueries.howTo')}
            emptyTitle={t('upstreamData.savedQueries.empty')}
            error={error}
            isEmptyHidden={member !== 'savedQuery' || data.length > 0}
            loadType={isLoading ? LoadType.Load : LoadType.Idle}
            onLoad={() => void refetch()}
          />
        }
        contentContainerStyle={styles.rows}
        data={matches}
        extraData={[selection, searchText]}
        // A saved query may lack an id.
        keyExtractor={(choice) => String(data.indexOf(choice))}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <RadioFilterItem
            highlightText={searchText}
            isSelected={item.name === selection?.name}
            onPress={() => setSelection(item)}
            onToggle={() => setSelection(item)}
            testId="upstream-choice"
            title={item.name}
          />
        )}
        style={styles.list}
      />
      <FilterBottomButton disabled={!isChanged} onPress={confirm} title={t('filtersCommon.done')} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  search: { margin: 2 * metrics.gridStep },
  list: { flex: 1 },
  rows: { paddingBottom: metrics.gridStep },
});
