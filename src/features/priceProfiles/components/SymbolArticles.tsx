import type { Ref } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { ListHandle, ListScrollEvent } from '@/components/lists/FlatList';
import { useScrollingBars } from '@/components/screen/useScrollingHeader';
import { type LoadType, NewsTab } from '@/constants/contentEnums';
import { ArticleList } from '@/features/news/components/ArticleList';
import { type ArticleListName, articleLists } from '@/features/prices/actions';
import { createPriceProfileSelectors } from '@/features/prices/selectors';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { NewsSearchItem } from '@/records/articles/types';
import { metrics } from '@/theme/metrics';

import { useProfileInsets } from './useProfileInsets';

/** The name of each list, in texts and in test ids. */
const names = {
  marketCommentary: { texts: 'priceProfile.commentary', testId: 'Commentary' },
  portCommentary: { texts: 'priceProfile.portCommentary', testId: 'Port-Commentary' },
  subscriberNotes: { texts: 'priceProfile.subscriberNotes', testId: 'SubscriberNotes' },
} as const;

const selectorNames = {
  marketCommentary: 'getMarketCommentary',
  portCommentary: 'getPortCommentary',
  subscriberNotes: 'getSubscriberNotes',
} as const;

type SymbolArticlesProps = {
  /** The symbol's code. */
  id: string;
  name: ArticleListName;
  onLoad: (loadType: LoadType) => void;
  onScroll?: (event: ListScrollEvent) => void;
  innerRef?: Ref<ListHandle>;
};

/** The articles of one kind about a symbol. */
export function SymbolArticles({ id, name, onLoad, onScroll, innerRef }: SymbolArticlesProps) {
  const dispatch = useDispatch();
  const insets = useProfileInsets();
  const bars = usePriceProfileHeaderAnimation();
  const moveBars = useScrollingBars(
    bars.setscrollHeaderYPriceProfile,
    bars.setscrollTabYPriceProfile,
  );
  const selector = createPriceProfileSelectors(id)[selectorNames[name]];
  const { texts, testId } = names[name];

  const openArticle = (item: NewsSearchItem) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        title: t(`${texts}.title`),
        itemId: item.Id,
        newsTab: NewsTab.AllNews,
        sourceType: 'Default',
        selector,
        onLoad: () => dispatch(articleLists[name].fetch({ id, loadType: 'pageLoad' })),
        symbol: id,
      },
    });

  return (
    <ArticleList
      contentContainerStyle={{ paddingTop: insets.listTop, paddingBottom: insets.bottom }}
      emptyMessage={t(`${texts}.emptyMessage`)}
      emptyTestId={`${testId}-empty`}
      errorTestId={`${testId}-error`}
      hideContentType
      innerRef={innerRef}
      isLive={articleLists[name].live !== undefined}
      isPriceProfile
      listState={useSelector(selector)}
      onItemPress={openArticle}
      onLoad={onLoad}
      onScroll={(event) => {
        moveBars(event);
        onScroll?.(event);
      }}
      refreshViewPadding={insets.bars + metrics.gridStep}
      switcherPaddingTop={insets.switchTop}
    />
  );
}
