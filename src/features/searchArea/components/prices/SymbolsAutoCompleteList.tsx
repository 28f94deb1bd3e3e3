import { ScrollView, StyleSheet } from 'react-native';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { Text } from '@/components/text/Text';
import { AutoCompleteSymbolItem } from '@/features/prices/components/AutoCompleteSymbolItem';
import { useAutoComplete } from '@/features/search/useAutoComplete';
import { t } from '@/i18n/t';
import type { AutoCompleteItem } from '@/records/search/types';
import { metrics } from '@/theme/metrics';

import type { UnderField } from '../SearchScreenBase';

type SymbolsAutoCompleteListProps = UnderField & { onItemPress: (item: AutoCompleteItem) => void };

/** The prices that match the typed text. */
export function SymbolsAutoCompleteList({ top, onItemPress }: SymbolsAutoCompleteListProps) {
  const { searchText, items, isLoading, error, load } = useAutoComplete();

  if (!searchText) return null;
  if (isLoading) return <Loader style={{ marginTop: top + 3 * metrics.gridStep }} />;
  if (error) return <Error error={error} onRetry={load} />;
  if (items.length === 0) {
    return (
      <Text brandColor="fadeText" style={[styles.empty, { marginTop: top }]}>
        {t('search.emptyTitle')}
      </Text>
    );
  }
  return (
    <ScrollView
      contentContainerStyle={[styles.rows, { paddingTop: top }]}
      keyboardDismissMode="none"
      keyboardShouldPersistTaps="always"
    >
      {items.map((item) => (
        <AutoCompleteSymbolItem
          key={item.Code}
          highlightText={searchText}
          item={item}
          onPress={() => onItemPress(item)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  rows: { paddingBottom: metrics.bottomBarHeight },
  empty: { padding: 3 * metrics.gridStep, fontSize: 16, textAlign: 'center' },
});
