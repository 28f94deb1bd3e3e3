import { useRoute } from '@react-navigation/native';
import { type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import type { LoadType } from '@/constants/contentEnums';
import { CardGap } from '@/features/news/components/CardGap';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { isRecord } from '@/utils/shape';

import type { ListSelectors } from '../listState';
import { useListInsets } from '../useListInsets';

type FilteredListProps<Item, Root> = {
  selector: ListSelectors<Item, Root>;
  renderCard: (item: Item) => ReactElement;
  onLoad: (loadType: LoadType) => void;
  onFilterPress: () => void;
  withTabBar: boolean;
};

/** Lets the header follow a list, unless that is a tab of the dashboard. */
export function useListHeader() {
  const { params } = useRoute();
  const handleScroll = useScrollingHeader();
  useEffect(() => resetHeaderAnimation, []);
  const given: unknown = params;
  return isRecord(given) && given.fromScreen === MAIN_ROUTES.Dashboard ? undefined : handleScroll;
}

/** The paged cards of reports or other documents, and the button of their filters. */
export function FilteredList<Item extends { Id?: string }, Root>({
  selector,
  renderCard,
  onLoad,
  onFilterPress,
  withTabBar,
}: FilteredListProps<Item, Root>) {
  const { data, nextPage, loadType, error, errorFrom } = useSelector(selector.getStatus);
  const isFiltered = useSelector(selector.isReportsFilterActive);
  const [, isReachable] = useAccessibility();
  const { headerOffset, contentStyle } = useListInsets(withTabBar);
  const handleScroll = useListHeader();

  return (
    <View
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={styles.fill}
    >
      <PagingFlatList
        ItemSeparatorComponent={CardGap}
        contentContainerStyle={contentStyle}
        data={data}
        emptyMessage={t('reports.emptyMessage')}
        emptyTestId="reports-empty"
        emptyTitle={t('reports.emptyTitle')}
        error={error}
        errorFrom={errorFrom}
        errorTestId="reports-error"
        flatListComponent="stream"
        keyField="Id"
        loadType={loadType}
        nextPage={nextPage}
        onLoad={onLoad}
        onScroll={handleScroll}
        progressViewOffset={headerOffset}
        renderItem={({ item }) => renderCard(item)}
        style={styles.fill}
      />
      <FilterButton isActive={isFiltered} onPress={onFilterPress} testId="reports-filter-button" />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
