import { AppConstants } from '@/constants/appConstants';
import { cacheSelector } from '@/store/cacheSelector';
import {
  getNewsInfographicsLastFetchDate,
  type LastFetchDatesRoot,
} from '@/store/lastFetchDates/selectors';

import {
  initialNewsInfographicsDetailsItem,
  type NewsDetailsImagesState,
  type NewsInfographicsDetailsState,
} from './imageSlices';

export type ImagesRoot = { newsDetailsImages: NewsDetailsImagesState };
export type InfographicsRoot = LastFetchDatesRoot & {
  newsInfographicsDetails: NewsInfographicsDetailsState;
};

export const getSavedImagesForArticle = (articleId: string) => (state: ImagesRoot) =>
  state.newsDetailsImages[articleId];

export const hasSavedImagesForArticle = (articleId: string) => (state: ImagesRoot) =>
  Object.keys(state.newsDetailsImages[articleId] ?? {}).length > 0;

const getInfographicById = (id: string) => (state: InfographicsRoot) =>
  state.newsInfographicsDetails[id] ?? initialNewsInfographicsDetailsItem;

/** A viewed infographic, until it is too old to be shown offline. */
export const getCachedInfographicById = (id: string) =>
  cacheSelector({
    originSelector: getInfographicById(id),
    lastLoadDateSelector: getNewsInfographicsLastFetchDate(id),
    lifeTime: AppConstants.BOOKMARKS_LIFETIME,
    noCacheValue: initialNewsInfographicsDetailsItem,
  });

export const hasCachedInfographic = (state: InfographicsRoot, id: string): boolean =>
  getCachedInfographicById(id)(state).data !== null;
