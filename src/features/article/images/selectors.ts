import { AppConstants } from '@/constants/appConstants';
import type { NewsSearchItem } from '@/records/articles/types';
import { cacheSelector } from '@/store/cacheSelector';
import {
  getNewsInfographicsLastFetchDate,
  type LastFetchDatesRoot,
} from '@/store/lastFetchDates/selectors';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';
import { readDate } from '@/utils/readDate';

import { initialNewsInfographicsDetailsItem } from './imageSlices';

export type ImagesRoot = RootWith<'newsDetailsImages'>;
export type InfographicsRoot = LastFetchDatesRoot & RootWith<'newsInfographicsDetails'>;

export const getSavedImagesForArticle = (articleId: string) => (state: ImagesRoot) =>
  getOwn(state.newsDetailsImages, articleId);

export const hasSavedImagesForArticle = (articleId: string) => (state: ImagesRoot) =>
  Object.keys(getOwn(state.newsDetailsImages, articleId) ?? {}).length > 0;

const getInfographicById = (id: string) => (state: InfographicsRoot) =>
  getOwn(state.newsInfographicsDetails, id) ?? initialNewsInfographicsDetailsItem;

/** Whether the picture on the device is the one of this card: a correction keeps its id. */
export const isPictureCurrent =
  ({ Id, UpdatedDate = '' }: NewsSearchItem) =>
  (state: InfographicsRoot): boolean => {
    const viewed = getInfographicById(Id)(state).data?.newsInfographicsResponse;
    return viewed !== undefined && !(readDate(UpdatedDate) > readDate(viewed.UpdatedDate ?? ''));
  };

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
