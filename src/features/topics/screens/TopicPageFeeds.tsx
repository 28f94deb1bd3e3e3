import type { Ref } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import type { ListHandle, ListScrollEvent } from '@/components/lists/FlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType, NewsTab } from '@/constants/contentEnums';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { ArticleList } from '@/features/news/components/ArticleList';
import { BelowHeader } from '@/features/news/components/BelowHeader';
import { LiveNewsBar } from '@/features/news/components/LiveNewsBar';
import { defaultNewsContentTypes } from '@/features/news/slice';
import { useFeedInsets } from '@/features/news/useFeedInsets';
import { useRTNewsScrollHandlers } from '@/features/news/useRTNewsScrollHandlers';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { NewsSearchItem } from '@/records/articles/types';

import { changeUnreadCount, feedActions, putRealtimeNews } from '../actions';
import type { TopicTabProps } from '../components/topicParams';
import { FilterType } from '../types';
import { useTopicPageNewsFilterPress } from '../useTopicPageNewsFilterPress';
import { useTopicPageSelector } from '../useTopicPageSelector';

const feeds = {
  [FilterType.Commentary]: {
    list: 'getMarketCommentary',
    texts: 'topicPage.commentary',
    sheetTitle: 'search.commentary.title',
    location_name: 'TopicMarketCommentary',
    testId: 'topic-page-commentary',
    filterTestId: 'topic-page-market-commentary-filter-button',
  },
  [FilterType.News]: {
    list: 'getNews',
    texts: 'topicPage.news',
    sheetTitle: undefined,
    location_name: 'TopicNews',
    testId: 'topic-page-news',
    filterTestId: 'topic-page-news-filter-button',
  },
  [FilterType.SubscriberNotes]: {
    list: 'getSubscriberNotes',
    texts: 'topicPage.subscriberNotes',
    sheetTitle: 'search.subscriberNotes.title',
    location_name: 'TopicSubscriberNotes',
    testId: 'topic-page-subscriber-notes',
    filterTestId: 'topic-page-subscriber-notes-filter-button',
  },
} as const;

type FeedType = keyof typeof feeds;

function useFeed(id: string, filterType: FeedType) {
  const dispatch = useDispatch();
  const { selector: selectors } = useTopicPageSelector(id, { filterType });
  const selector = selectors[feeds[filterType].list];
  const filters = useSelector(selectors.getFilters);

  return {
    selector,
    listState: useSelector(selector),
    isFiltered: useSelector(selectors.getIsFilterActive),
    load(loadType: LoadType) {
      if (filterType !== FilterType.SubscriberNotes && loadType !== LoadType.CatchUp) {
        dispatch(fetchBookmarks());
      }
      dispatch(feedActions[filterType].search({ ...filters, id, loadType }));
    },
  };
}

type FeedProps = {
  id: string;
  type: FeedType;
  feed: ReturnType<typeof useFeed>;
  onScroll: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
  innerRef?: Ref<ListHandle>;
};

/** The articles of one kind, and the button of their filters. */
function Feed({ id, type, feed, ...scrolling }: FeedProps) {
  const { texts, sheetTitle, location_name, testId, filterTestId } = feeds[type];
  const setFiltersAction = feedActions[type].setFilters;
  const isNotes = type === FilterType.SubscriberNotes;
  const insets = useFeedInsets();
  const handleFilterPress = useTopicPageNewsFilterPress({ id, type, setFiltersAction });

  const openArticle = (item: NewsSearchItem, index: number) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: item.Id,
        title: sheetTitle && t(sheetTitle),
        newsTab: NewsTab.AllNews,
        location: id,
        location_name,
        sourceType: 'Default',
        selector: feed.selector,
        onLoad: () => feed.load(LoadType.PageLoad),
        ...(!isNotes && { commodity: id, item: { ...item, listName: 'Topic Pages' }, index }),
      },
    });

  return (
    <>
      <ArticleList
        {...scrolling}
        contentContainerStyle={{ paddingTop: insets.top, paddingBottom: insets.bottom }}
        emptyMessage={t(`${texts}.emptyMessage`)}
        emptyTestId={`${testId}-empty`}
        errorTestId={`${testId}-error`}
        hideContent={isNotes}
        hideContentType={type !== FilterType.News}
        isLive={!isNotes}
        listState={feed.listState}
        onItemPress={openArticle}
        onLoad={feed.load}
        refreshViewPadding={insets.refreshTop}
        switcherPaddingTop={insets.switchTop}
      />
      <FilterButton
        addExtraPadding={!isNotes}
        isActive={feed.isFiltered}
        onPress={handleFilterPress}
        testId={filterTestId}
      />
    </>
  );
}

type LiveFeedProps = {
  id: string;
  type: Exclude<FeedType, typeof FilterType.SubscriberNotes>;
  contentTypes: readonly string[];
};

function LiveFeed({ id, type: filterType, contentTypes }: LiveFeedProps) {
  const feed = useFeed(id, filterType);
  const { selector } = useTopicPageSelector(id);
  const unreadCount = useSelector(
    filterType === FilterType.News
      ? selector.getNewsUnreadCount
      : selector.getMarketCommentaryUnreadCount,
  );
  const { list, handleScroll, handleScrollToTop, isFocused, isScrolledFromTop } =
    useRTNewsScrollHandlers({
      unreadCount,
      actionOnScroll: changeUnreadCount({ id, count: 0, filterType }),
      wsActionGenerator: (item) => putRealtimeNews({ id, item, filterType }),
    });

  return (
    <>
      <Feed feed={feed} id={id} innerRef={list} onScroll={handleScroll} type={filterType} />
      <BelowHeader>
        <LiveNewsBar
          contentTypes={contentTypes}
          isFocused={isFocused}
          isScrolledFromTop={isScrolledFromTop}
          list={feed.listState}
          onMissed={() => feed.load(LoadType.CatchUp)}
          onScrollToTop={handleScrollToTop}
          titlePath={`${feeds[filterType].texts}.newNewsBar`}
          unreadCount={unreadCount}
        />
      </BelowHeader>
    </>
  );
}

function CommentaryFeed({ route }: TopicTabProps) {
  return (
    <LiveFeed
      contentTypes={['Market Commentary']}
      id={route.params.id}
      type={FilterType.Commentary}
    />
  );
}

export const TopicPageCommentary = SafeAreaViewHOC(CommentaryFeed);

function NewsFeed({ route }: TopicTabProps) {
  return (
    <LiveFeed contentTypes={defaultNewsContentTypes} id={route.params.id} type={FilterType.News} />
  );
}

export const TopicPageNews = SafeAreaViewHOC(NewsFeed);

/** Not part of any set of tabs at present. */
export function TopicPageSubscriberNotes({ route: { params } }: TopicTabProps) {
  const feed = useFeed(params.id, FilterType.SubscriberNotes);
  const onScroll = useScrollingHeader();
  return <Feed feed={feed} id={params.id} onScroll={onScroll} type={FilterType.SubscriberNotes} />;
}
