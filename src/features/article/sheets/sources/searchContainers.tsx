import { useSelector } from 'react-redux';

import { articleParts } from '../../articleParts';
import { createFoundArticleSelector, createSuggestedArticleSelector } from '../../viewModels';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

/** The articles that a search has found. */
export function NewsDetailsSearchNewsContainer(source: SourceProps) {
  const { searchText = '' } = source;
  const { data, nextPage } = useSelector(articleParts.getFoundNews);
  return (
    <NewsItemsList
      createSelector={createFoundArticleSelector}
      items={data}
      onEndReached={nextPage === -1 ? undefined : () => articleParts.loadFoundNews(searchText)}
      place={source}
      source={source}
    />
  );
}

/** The articles that were suggested while the user typed. */
export function NewsDetailsSearchNewsAutocompleteContainer(source: SourceProps) {
  return (
    <NewsItemsList
      createSelector={createSuggestedArticleSelector}
      items={useSelector(articleParts.getSuggestedNews)}
      place={source}
      source={source}
    />
  );
}
