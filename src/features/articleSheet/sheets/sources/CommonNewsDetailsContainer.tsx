import { useSelector } from 'react-redux';

import { AnalyticsLocation } from '@/constants/contentEnums';
import type { NewsSearchItem } from '@/records/articles/types';

import type { ArticleListSelector } from '../../types';
import { createFoundArticleSelector } from '../../viewModels';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

type List = ReturnType<ArticleListSelector>;

const nothing: ArticleListSelector = () => null;

const toItems = (list: List): readonly NewsSearchItem[] => [list?.data ?? []].flat();

/** The selectors of callers often create a new list each time. */
function isSameList(one: List, other: List) {
  const [items, others] = [toItems(one), toItems(other)];
  return (
    one?.nextPage === other?.nextPage &&
    items.length === others.length &&
    items.every((item, index) => item === others[index])
  );
}

/** The articles of any list, which the caller selects. */
export function CommonNewsDetailsContainer(source: SourceProps) {
  const { selector = nothing, onLoad, location = '' } = source;
  const { location_name = AnalyticsLocation.AllNews } = source;
  const list = useSelector(selector, isSameList);

  return (
    <NewsItemsList
      createSelector={createFoundArticleSelector}
      items={toItems(list)}
      onEndReached={list?.nextPage === -1 ? undefined : onLoad}
      place={{ location, location_name }}
      source={source}
    />
  );
}
