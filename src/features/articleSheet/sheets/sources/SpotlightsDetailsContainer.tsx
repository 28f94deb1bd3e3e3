import { useDispatch, useSelector } from 'react-redux';

import { LoadType, NewsTab } from '@/constants/contentEnums';
import { fetchNews, type FeedTab } from '@/features/news/slice';
import { briefings } from '@/features/news/spotlights/briefings';
import { spotlights } from '@/features/news/spotlights/spotlights';
import { MENU_ROUTES } from '@/hub/names';
import type { NewsSearchItem } from '@/records/articles/types';

import { createListArticleSelector } from '../../viewModels';
import { canLoadPage } from './canLoadPage';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

const noItems: readonly NewsSearchItem[] = [];

/** The articles of the spotlights or of the briefings. */
export function SpotlightsDetailsContainer(source: SourceProps) {
  const dispatch = useDispatch();
  const { location, serviceLine = '', isFromAnalyticsResearch = false, newsTab } = source;
  const isBriefings = location === MENU_ROUTES.Briefings;
  const { actions, selectors } = isBriefings ? briefings : spotlights;
  const list = useSelector(selectors.getState);

  const loadPage = () => {
    if (!canLoadPage(list)) return;
    if (isBriefings || isFromAnalyticsResearch || location === MENU_ROUTES.Spotlights) {
      const loadType = LoadType.PageLoad;
      const place = { serviceLine: [serviceLine], isFromAnalyticsResearch, from: location };
      dispatch(actions.fetch({ ...place, loadType }));
    } else {
      dispatch(fetchNews((newsTab as FeedTab | undefined) ?? NewsTab.AllNews, LoadType.PageLoad));
    }
  };

  return (
    <NewsItemsList
      createSelector={(item) =>
        createListArticleSelector(item.Id, () => [item], { hasKeyPoints: true })
      }
      items={list.data ?? noItems}
      onEndReached={loadPage}
      source={source}
    />
  );
}
