import { useDispatch, useSelector } from 'react-redux';

import { LoadType, NewsTab } from '@/constants/contentEnums';
import { byType } from '@/features/news/selectors';
import { fetchNews } from '@/features/news/slice';
import type { NewsSearchItem } from '@/records/articles/types';

import { createListArticleSelector } from '../../viewModels';
import { canLoadPage } from './canLoadPage';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

const noItems: readonly NewsSearchItem[] = [];

/** The articles of a news tab. */
export function NewsDetailsContainer(source: SourceProps) {
  const dispatch = useDispatch();
  const { newsTab, clientEventsScreenParams } = source;
  const tab = newsTab && newsTab !== NewsTab.AlertFeed ? newsTab : NewsTab.AllNews;
  const list = useSelector(byType[tab].getStatus);

  const loadPage = () => {
    // The events of one service line must not go on with those of another.
    if (tab === NewsTab.ClientEvents && !clientEventsScreenParams) return;
    if (!canLoadPage(list)) return;
    dispatch(fetchNews(tab, LoadType.PageLoad, false, clientEventsScreenParams));
  };

  return (
    <NewsItemsList
      createSelector={(item) =>
        createListArticleSelector(item.Id, () => [item], {
          hasKeyPoints: tab === NewsTab.TopNews,
        })
      }
      items={list.data ?? noItems}
      onEndReached={loadPage}
      place={source}
      source={source}
    />
  );
}
