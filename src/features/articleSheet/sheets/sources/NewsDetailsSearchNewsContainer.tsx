import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { fetchNews } from '@/features/search/actions';
import { KeyType } from '@/features/search/keyTypes';
import { getSearchResultByKey } from '@/features/search/selectors';

import { createFoundArticleSelector } from '../../viewModels';
import { canLoadPage } from './canLoadPage';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

/** The news that a search has found. */
export function NewsDetailsSearchNewsContainer(source: SourceProps) {
  const dispatch = useDispatch();
  const found = useSelector(getSearchResultByKey(KeyType.News));
  const searchText = source.searchText ?? found.searchText;

  return (
    <NewsItemsList
      createSelector={createFoundArticleSelector}
      items={found.data}
      onEndReached={() => {
        if (canLoadPage(found)) dispatch(fetchNews(searchText, LoadType.PageLoad));
      }}
      place={source}
      source={source}
    />
  );
}
