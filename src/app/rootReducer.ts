import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';

import { alertFeedReducer } from '@/features/alerts/feed/slice';
import { alertsReducer } from '@/features/alerts/slice';
import {
  newsDetailsImagesReducer,
  newsInfographicsDetailsReducer,
} from '@/features/article/images/imageSlices';
import { newsDetailsReducer } from '@/features/article/newsDetails';
import { oldNewsDetailsReducer } from '@/features/article/oldNewsDetails';
import { newsDetailsTranslationsReducer } from '@/features/article/translations';
import { audibleReducer } from '@/features/audible/slice';
import { favoritesReducer } from '@/features/bookmarks/favorites';
import { bookmarksReducer } from '@/features/bookmarks/slice';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { newsInfographicsReducer } from '@/features/news/infographics/slice';
import { newsReducer } from '@/features/news/slice';
import { briefingsReducer } from '@/features/news/spotlights/briefings';
import { spotlightsReducer } from '@/features/news/spotlights/spotlights';
import { priceProfilesReducer } from '@/features/prices/slice';
import { watchlistsReducer } from '@/features/watchlists/slice';
import { commonDataReducer } from '@/store/commonData/slice';
import { bringsAnotherUser, dataOwnerReducer } from '@/store/dataOwner';
import { debugCleanStore } from '@/store/debugCleanStore';
import { menuReducer } from '@/store/menu/slice';
import { settingsReducer } from '@/store/settings/slice';
import { userReducer } from '@/store/user/slice';

const combinedReducer = combineReducers({
  user: userReducer,
  menu: menuReducer,
  settings: settingsReducer,
  lastFetchDates: lastFetchDatesReducer,
  commonData: commonDataReducer,
  dataOwner: dataOwnerReducer,
  news: newsReducer,
  newsInfographics: newsInfographicsReducer,
  spotlights: spotlightsReducer,
  briefings: briefingsReducer,
  alerts: alertsReducer,
  alertFeed: alertFeedReducer,
  watchLists: watchlistsReducer,
  priceProfiles: priceProfilesReducer,
  newsDetails: newsDetailsReducer,
  newsDetailsTranslations: newsDetailsTranslationsReducer,
  oldNewsDetails: oldNewsDetailsReducer,
  newsDetailsImages: newsDetailsImagesReducer,
  newsInfographicsDetails: newsInfographicsDetailsReducer,
  audible: audibleReducer,
  bookmarks: bookmarksReducer,
  favorites: favoritesReducer,
});

export type RootState = ReturnType<typeof combinedReducer>;

export function rootReducer(state: RootState | undefined, action: UnknownAction): RootState {
  if (debugCleanStore.match(action)) return combinedReducer(undefined, action);
  // Much of the store outlives a sign-out, but only the same user may find it again.
  if (state && bringsAnotherUser(state, action)) {
    return combinedReducer({ settings: state.settings }, action);
  }
  return combinedReducer(state, action);
}
