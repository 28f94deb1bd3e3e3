import { ScrollView } from 'react-native';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { LineItem } from '@/components/rows/LineItem';
import { getRecentItems } from '@/features/search/selectors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';

import { listStyleCreator } from './listStyles';

export function RecentSearchList({ onItemPress }: { onItemPress: (term: string) => void }) {
  const styles = useThemeStyle(listStyleCreator);
  const terms = useSelector(getRecentItems);

  if (terms.length === 0) {
    return <Empty message="" title={t('search.savedSearch.recentPlaceholderText')} />;
  }
  return (
    <ScrollView
      contentContainerStyle={styles.recentRows}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
    >
      {terms.map((term) => (
        <LineItem
          key={term}
          onPress={() => onItemPress(term)}
          rightIcon="Tavrin/arrow"
          testId="recent-search"
          title={term}
          titleStyle={styles.term}
        />
      ))}
    </ScrollView>
  );
}
