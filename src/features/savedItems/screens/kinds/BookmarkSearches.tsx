import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { getSearchKey, type SavedSearch } from '@/features/bookmarks/searches/savedSearch';
import { getBookmarkedSearch } from '@/features/bookmarks/searches/selectors';
import {
  deleteFavoriteSearch,
  replaceBookmarkedSearches,
} from '@/features/bookmarks/searches/slice';
import { setSavedSearchData } from '@/features/search/actions';
import { useSearchAccess } from '@/features/searchArea/useSearchAccess';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { BOOKMARKS_TABS, DASHBOARD_TABS, SEARCH_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { offlineError } from '@/services/http/callEnd';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { chooseFolder } from './chooseFolder';
import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';

/** The tab of the saved searches. */
export function BookmarkSearches() {
  const dispatch = useDispatch();
  const { isOfflineMode } = useOfflineModeInfo();
  const checkAccess = useSearchAccess();
  const [chosen, onChoose] = useState('');
  const { items, ...choice } = chooseFolder(useSelector(getBookmarkedSearch), chosen);

  const openSearch = ({ tab, searchString, filters, facetFilters }: SavedSearch) => {
    if (!checkAccess(tab)) return;
    NavigationService.navigate(DASHBOARD_TABS.Search, {
      screen: SEARCH_ROUTES.Search,
      params: { screen: tab },
    });
    dispatch(setSavedSearchData({ tab, searchString, filters, facetFilters }));
  };

  if (isOfflineMode) return <Error error={offlineError} />;
  return (
    <CommonBookmarkList
      choice={{ ...choice, onChoose }}
      getKey={getSearchKey}
      items={items}
      onChangeOrder={(searches) => dispatch(replaceBookmarkedSearches(searches))}
      onDelete={(search) => {
        dispatch(deleteFavoriteSearch(search));
        void trackDeleteBookmark(BOOKMARKS_TABS.SEARCHES);
      }}
      renderRow={(search, row) => (
        <CommonBookmarkItem
          {...row}
          onPress={() => openSearch(search)}
          subTitle={search.searchString}
          testId="search-name"
          title={search.name}
        />
      )}
      tab={BOOKMARKS_TABS.SEARCHES}
    />
  );
}
