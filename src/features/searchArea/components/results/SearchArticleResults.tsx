import { useSelector } from 'react-redux';

import { AnalyticsLocation, LoadType, NewsTab } from '@/constants/contentEnums';
import { NewsDetailsSourceType } from '@/features/article/types';
import { NewsItem, type NewsItemProps } from '@/features/news/components/NewsItem';
import type { ArticleKey } from '@/features/search/articleSearches';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey, getSearchText } from '@/features/search/selectors';
import { useSearchLoad } from '@/features/search/useSearchLoad';
import { useListViewType } from '@/hooks/useListViewType';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import type { NewsSearchItem } from '@/records/articles/types';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { BottomOffset } from '@/theme/metrics';

import type { UnderField } from '../SearchScreenBase';
import { SearchButtons } from './SearchButtons';
import { SearchResults } from './SearchResults';

export type ArticleTabKey = Exclude<ArticleKey, typeof KeyType.Infographics>;

type ArticleTab = Pick<NewsItemProps, 'hideContent' | 'hideContentType'> & {
  /** Of the article sheet. */
  title: TextKey;
  /** The place of the card in usage events, and the place from which an article was opened. */
  location: string;
  pressLocation?: string;
  /** The facets that come first in the filter sheet. */
  orderBy?: readonly string[];
};

const { sector, subject, commodity, geography, contentType } = facetFilterNames;
const topicsFirst = [sector, subject, commodity, geography];
const headlineOnly = { hideContentType: true, hideContent: true };

const tabs: Record<ArticleTabKey, ArticleTab> = {
  news: { title: 'news.title', location: 'Search/News', orderBy: [...topicsFirst, contentType] },
  commentary: {
    title: 'search.commentary.title',
    location: 'Search/Commentary',
    hideContentType: true,
  },
  rationale: {
    ...headlineOnly,
    title: 'search.tabTitles.search/rationale',
    location: 'Search/Rationale',
  },
  subscriberNotes: {
    ...headlineOnly,
    title: 'search.tabTitles.search/subscriberNotes',
    location: 'Search/SubscriberNotes',
    orderBy: [commodity, geography, contentType],
  },
  spotlights: {
    title: 'search.spotlights.title',
    location: 'Search/Spotlights',
    orderBy: topicsFirst,
  },
  briefings: {
    title: 'search.briefings.title',
    location: 'Search/Briefings ',
    pressLocation: 'Search/briefings',
    orderBy: topicsFirst,
  },
  clientEvents: { title: 'search.clientEvents.title', location: 'Search/ClientEvents' },
};

/** The results of a tab of articles, which open in the article sheet. */
export function SearchArticleResults({ keyType, top }: UnderField & { keyType: ArticleTabKey }) {
  const { title, location, pressLocation = location, orderBy, ...card } = tabs[keyType];
  const searchText = useSelector(getSearchText);
  const load = useSearchLoad(keyType);
  const isEvents = keyType === KeyType.ClientEvents;
  const { viewType } = useListViewType(!isEvents);
  const location_name = isEvents ? AnalyticsLocation.ClientEvents : AnalyticsLocation.Search;

  const open = ({ Id }: NewsSearchItem) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: Id,
        newsTab: NewsTab.AllNews,
        location: pressLocation,
        location_name,
        ...(keyType === KeyType.News
          ? { sourceType: NewsDetailsSourceType.SearchNews, searchText }
          : {
              sourceType: NewsDetailsSourceType.Default,
              title: t(title),
              selector: getSearchResultByKey(keyType),
              onLoad: () => load(LoadType.PageLoad),
            }),
      },
    });

  return (
    <SearchResults
      recycleItems
      keyField="Id"
      keyType={keyType}
      renderItem={({ item }) => (
        <NewsItem
          {...card}
          item={item}
          location={location}
          location_name={location_name}
          notificationPosition={BottomOffset.large}
          onPress={() => open(item)}
          viewType={viewType}
        />
      )}
      showViewType={!isEvents}
      top={top}
    >
      <SearchButtons keyType={keyType} orderBy={orderBy} />
    </SearchResults>
  );
}
