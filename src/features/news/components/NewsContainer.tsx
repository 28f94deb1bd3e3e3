import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { LoadType, NewsTab } from '@/constants/contentEnums';
import { checkAlert } from '@/features/alerts/slice';
import { clearMimeDataMap } from '@/features/article/images/pictures';
import { AudioPlayer } from '@/features/audible/components/AudioPlayer';
import { canReadOut } from '@/features/audible/readOutFlag';
import { type AudibleRoot, isPlayerOpen, screen } from '@/features/audible/selectors';
import { useReadOutToggle } from '@/features/audible/useReadOutToggle';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { useClearState } from '@/hooks/useClearState';
import { useListInFront } from '@/hooks/useListInFront';
import { useListViewType } from '@/hooks/useListViewType';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getPlaylist } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import {
  checkOnlyContainsIgnoredContentTypes,
  facetFilterNames,
  IGNORED_CONTENT_TYPES,
} from '@/records/facets/newsFacets';
import { BottomOffset } from '@/theme/metrics';

import { byType, createClientEventsSelectors, getAlertList, type NewsRoot } from '../selectors';
import {
  changeUnreadCount,
  clearClientEvents,
  type ClientEventsScreenParams,
  type FeedTab,
  fetchNews,
  putRealTimeNews,
} from '../slice';
import { useFeedInsets } from '../useFeedInsets';
import { useNewsAlertPress } from '../useNewsAlertPress';
import { useNewsFilterPress } from '../useNewsFilterPress';
import { useRTNewsScrollHandlers } from '../useRTNewsScrollHandlers';
import { BelowHeader } from './BelowHeader';
import { FeedList } from './FeedList';
import { FeedPlaceholder } from './FeedPlaceholder';
import { LiveNewsBar } from './LiveNewsBar';
import { NewsItem } from './NewsItem';

export type NewsContainerParams = {
  newsType: FeedTab;
  /** The place of the reader in usage events. */
  location: string;
  location_name: string;
  clientEventsScreenParams?: ClientEventsScreenParams;
};

type NewsContainerProps = { route: { params: NewsContainerParams } };

const noItems: readonly NewsSearchItem[] = [];
const noServiceLine: ClientEventsScreenParams = { serviceLine: '' };

/** One feed of articles: the top news, the latest news or the client events of a service line. */
function Feed({ route }: NewsContainerProps) {
  const {
    newsType,
    location,
    location_name,
    clientEventsScreenParams: { serviceLine } = noServiceLine,
  } = route.params;
  const place = { serviceLine };
  const { dispatch, getState } = useStore<NewsRoot>();
  const insets = useFeedInsets();
  const { viewType } = useListViewType(true);

  const feed = byType[newsType];
  const status = useSelector(feed.getStatus);
  const { data, error, unreadCount } = status;
  const contentTypes = useSelector(feed.getCurrentContentType);
  const chosenTypes = useSelector(feed.getFacetByName(facetFilterNames.contentType));
  const isFiltered = useSelector(
    serviceLine ? createClientEventsSelectors(serviceLine).getIsActive() : feed.isFilterActive,
  );

  const scrolling = useRTNewsScrollHandlers({
    unreadCount,
    actionOnScroll: changeUnreadCount({ count: 0, newsType }),
    wsActionGenerator: (item) => putRealTimeNews(item, newsType, place),
  });
  const { isFocused } = scrolling;

  const load = (loadType: LoadType, withFilters?: boolean) => {
    dispatch(fetchNews(newsType, loadType, withFilters ?? loadType === LoadType.Load, place));
    if (loadType === LoadType.Refresh) dispatch(fetchBookmarks());
  };

  useListInFront({
    getList: () => feed.getStatus(getState()),
    load(loadType) {
      // A first load that is still on its way brings the filters, too.
      const isLoading = feed.getStatus(getState()).loadType === LoadType.Load;
      load(loadType, loadType === LoadType.Load || !isLoading);
      dispatch(checkAlert(getAlertList(getState())));
    },
    isLive: true,
  });

  useEffect(() => clearMimeDataMap, []);
  useClearState(newsType, () => {
    if (newsType === NewsTab.ClientEvents) dispatch(clearClientEvents());
  });

  const handleFilterPress = useNewsFilterPress({ newsType, serviceLine, location, location_name });
  const alertButton = useNewsAlertPress({
    readList: getAlertList,
    isRefused:
      Boolean(chosenTypes?.length) &&
      checkOnlyContainsIgnoredContentTypes(chosenTypes, IGNORED_CONTENT_TYPES),
  });

  const showAudio = canReadOut();
  const toggleReadOut = useReadOutToggle(newsType);
  // Reads the articles from the store when needed, so that the cards are not redrawn when new ones
  // arrive.
  const readOut = ({ Id }: NewsSearchItem) =>
    toggleReadOut(Id, getPlaylist(feed.getItems(getState()) ?? noItems));
  const isReadFromHere = useSelector(
    (state: AudibleRoot) => isPlayerOpen(state) && screen(state) === newsType,
  );

  const openArticle = (item: NewsSearchItem) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: item.Id,
        newsTab: newsType,
        clientEventsScreenParams: place,
        sourceType: 'News',
        location,
        location_name,
        title: newsType === NewsTab.ClientEvents ? t('mainMenu.clientEvents') : undefined,
      },
    });

  return (
    <View style={styles.screen}>
      <View style={styles.feed}>
        <FeedList
          innerRef={scrolling.list}
          insets={insets}
          list={status}
          onLoad={load}
          onScroll={scrolling.handleScroll}
          placeholder={
            <FeedPlaceholder
              error={data === null ? error : null}
              isLoading={status.loadType === LoadType.Load || (data === null && !error)}
              onRetry={() => load(LoadType.Load)}
              testId={`${newsType}News`}
              texts="news"
            />
          }
          renderItem={({ item }) => (
            <NewsItem
              item={item}
              location={location}
              location_name={location_name}
              notificationPosition={BottomOffset.large}
              onAudioPlay={readOut}
              onPress={() => openArticle(item)}
              showAudio={showAudio}
              viewType={viewType}
            />
          )}
        />
        <FilterButton
          isActive={isFiltered}
          onPress={handleFilterPress}
          testId={`${newsType}News-filter-button`}
        />
        {newsType === NewsTab.AllNews && (
          <FilterButton
            {...alertButton}
            accessibilityLabel="news alert"
            position={1}
            testId={`${newsType}News-alert-button`}
            type={ActivityButtonTypes.Alert}
          />
        )}
        <BelowHeader>
          <LiveNewsBar
            contentTypes={contentTypes}
            isFocused={isFocused}
            isScrolledFromTop={scrolling.isScrolledFromTop}
            list={status}
            onMissed={() => load(LoadType.CatchUp)}
            onScrollToTop={scrolling.handleScrollToTop}
            titlePath="news.newNewsBar"
            unreadCount={unreadCount}
          />
        </BelowHeader>
      </View>
      {showAudio && isReadFromHere && (
        <AudioPlayer key={newsType} playlist={getPlaylist(data ?? noItems)} screen={newsType} />
      )}
    </View>
  );
}

export const NewsContainer = SafeAreaViewHOC(Feed);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  feed: { flex: 1 },
});
