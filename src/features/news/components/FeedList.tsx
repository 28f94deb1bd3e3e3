import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';

import { FlatList, type FlatListProps } from '@/components/lists/FlatList';
import { getPageLoad } from '@/components/lists/pageLoad';
import { PagingFooter } from '@/components/lists/PagingFooter';
import { LoadType } from '@/constants/contentEnums';
import type { NewsList } from '@/records/articles/listSteps';
import type { NewsSearchItem } from '@/records/articles/types';
import { metrics } from '@/theme/metrics';

import type { useFeedInsets } from '../useFeedInsets';
import { useLikelyCardHeight } from '../useLikelyCardHeight';
import { CardGap, USUAL_CARD_HEIGHT } from './CardGap';

type FeedListProps = Pick<FlatListProps<NewsSearchItem>, 'innerRef' | 'onScroll' | 'renderItem'> & {
  list: NewsList;
  /** Shown while the feed has no articles. */
  placeholder: ReactElement;
  onLoad: (loadType: LoadType) => void;
  insets: ReturnType<typeof useFeedInsets>;
};

/** The articles of a feed, under the bars that float over it. */
export function FeedList({ list, placeholder, onLoad, insets, ...rest }: FeedListProps) {
  const { loadType } = list;
  const page = getPageLoad(list);
  const getLikelyHeight = useLikelyCardHeight();
  const isAwaited = loadType !== LoadType.Idle || (list.data === null && !list.error);

  return (
    <FlatList
      {...rest}
      ItemSeparatorComponent={CardGap}
      ListEmptyComponent={placeholder}
      ListFooterComponent={
        <PagingFooter loadFailed={page.hasFailed} loadType={loadType} onLoad={onLoad} />
      }
      contentContainerStyle={[
        styles.content,
        { paddingTop: insets.top, paddingBottom: insets.bottom },
      ]}
      data={list.data}
      estimatedItemSize={USUAL_CARD_HEIGHT}
      flatListComponent="stream"
      getLikelyHeight={getLikelyHeight}
      keyField="Id"
      onEndReached={page.canLoad ? () => onLoad(LoadType.PageLoad) : undefined}
      onRefresh={() => onLoad(LoadType.Refresh)}
      progressViewOffset={insets.refreshTop}
      recycleItems
      refreshing={loadType === LoadType.Refresh}
      showViewType={isAwaited || Boolean(list.data?.length)}
      style={styles.list}
      switcherPaddingTop={insets.switchTop}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, width: '100%' },
  content: { flexGrow: 1, paddingHorizontal: 2 * metrics.gridStep },
});
