import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { PagingFlatList, type PagingFlatListProps } from '@/components/lists/PagingFlatList';
import type { LoadType } from '@/constants/contentEnums';
import { useListInFront } from '@/hooks/useListInFront';
import { useListViewType } from '@/hooks/useListViewType';
import type { NewsList } from '@/records/articles/listSteps';
import type { NewsSearchItem } from '@/records/articles/types';
import { metrics } from '@/theme/metrics';

import { useLikelyCardHeight } from '../useLikelyCardHeight';
import { CardGap, USUAL_CARD_HEIGHT } from './CardGap';
import { NewsItem } from './NewsItem';

type ArticleListProps = Partial<PagingFlatListProps<NewsSearchItem>> & {
  listState: NewsList;
  onLoad: (loadType: LoadType) => void;
  onItemPress: (item: NewsSearchItem, index: number) => void;
  /** A live bar follows the list, and catches up when the app returns. */
  isLive?: boolean;
  hideContentType?: boolean;
  /** Leaves out the summaries. */
  hideContent?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Where the pull-to-refresh indicator stands. */
  refreshViewPadding?: number;
};

/** A paged list of article cards that loads itself when it is first in front. */
export function ArticleList({
  listState,
  onLoad,
  onItemPress,
  isLive,
  hideContentType,
  hideContent = false,
  containerStyle,
  refreshViewPadding = 0,
  switcherPaddingTop = 150,
  ...rest
}: ArticleListProps) {
  const { viewType } = useListViewType(true);
  const getLikelyHeight = useLikelyCardHeight();

  useListInFront({ getList: () => listState, load: onLoad, isLive });

  return (
    <PagingFlatList
      {...rest}
      {...listState}
      ItemSeparatorComponent={CardGap}
      contentContainerStyle={[styles.content, rest.contentContainerStyle]}
      estimatedItemSize={USUAL_CARD_HEIGHT}
      flatListComponent="stream"
      getLikelyHeight={hideContent ? undefined : getLikelyHeight}
      keyField="Id"
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="never"
      onLoad={onLoad}
      progressViewOffset={refreshViewPadding}
      recycleItems
      renderItem={({ item, index }) => (
        <NewsItem
          hideContent={hideContent}
          hideContentType={hideContentType}
          item={item}
          onPress={() => onItemPress(item, index)}
          viewType={viewType}
        />
      )}
      showViewType
      style={[styles.list, containerStyle]}
      switcherPaddingTop={switcherPaddingTop}
    />
  );
}

const styles = StyleSheet.create({
  list: { width: '100%' },
  content: { paddingHorizontal: 2 * metrics.gridStep },
});
