import { useDispatch } from 'react-redux';

import { AnalyticsLocation, NewsTab } from '@/constants/contentEnums';
import { fetchArticle } from '@/features/article/newsDetails';
import { NewsDetailsSourceType } from '@/features/article/types';

import type { NewsDetailsParams } from '../../types';

const { Bookmarks, SearchNews, SearchNewsAutocomplete, Default, Spotlight, WrittenContent } =
  NewsDetailsSourceType;

type RequestPlace = readonly [newsTab?: NewsTab, location?: string, location_name?: string];

/** The place in the list that the request for an article reports. */
function getRequestPlace(
  { sourceType, newsTab, location, location_name }: NewsDetailsParams,
  refresh: boolean,
): RequestPlace {
  switch (sourceType) {
    case Bookmarks:
      return [newsTab ?? NewsTab.AllNews, AnalyticsLocation.Bookmarks, 'Saved Items'];
    case SearchNews:
      return [NewsTab.AllNews, AnalyticsLocation.Search, 'Search/News'];
    case SearchNewsAutocomplete:
      return [NewsTab.AllNews, AnalyticsLocation.Search, refresh ? 'Search/News' : 'Search'];
    case Default:
      return [
        newsTab ?? NewsTab.AllNews,
        location ?? '',
        location_name ?? AnalyticsLocation.AllNews,
      ];
    case Spotlight:
      return [newsTab];
    case WrittenContent:
      return [newsTab, AnalyticsLocation.WrittenContent, 'Written Content'];
    default:
      return [newsTab, location, location_name];
  }
}

type RequestOptions = {
  refresh?: boolean;
  /** The reader has opened this very article, and is not leafing through the list. */
  isUrgent?: boolean;
};

/** Loads articles of the list from which the sheet was opened. */
export function useArticleRequest(params: NewsDetailsParams) {
  const dispatch = useDispatch();
  return (articleId: string, { refresh = false, isUrgent = refresh }: RequestOptions = {}) => {
    const [newsTab, location, location_name] = getRequestPlace(params, refresh);
    dispatch(
      fetchArticle(articleId, newsTab, location, location_name, refresh, false, 'view', isUrgent),
    );
  };
}
