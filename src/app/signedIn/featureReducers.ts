import { newsFilterEditorReducer } from '@/features/alertEditor/filterEditor/slice';
import { alertFeedReducer } from '@/features/alerts/feed/slice';
import { alertsReducer } from '@/features/alerts/slice';
import { analyticsTemplate } from '@/features/analytics/slice';
import {
  newsDetailsImagesReducer,
  newsInfographicsDetailsReducer,
} from '@/features/article/images/imageSlices';
import { newsDetailsReducer } from '@/features/article/newsDetails';
import { oldNewsDetailsReducer } from '@/features/article/oldNewsDetails';
import { newsDetailsTranslationsReducer } from '@/features/article/translations';
import { audibleReducer } from '@/features/audible/slice';
import { favoritesReducer } from '@/features/bookmarks/favorites';
import { favoriteReportsReducer } from '@/features/bookmarks/reports/favorites/slice';
import { bookmarksReducer } from '@/features/bookmarks/slice';
import { calculationReducer } from '@/features/calculations/slice';
import { chartReducer } from '@/features/charts/slice';
import { forwardCurveReducer } from '@/features/forwardCurves/slice';
import { heardsReducer } from '@/features/heards/slice';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { geoMapsReducer } from '@/features/maps/slice';
import { tradingReducer } from '@/features/moc/slice';
import { newsInfographicsReducer } from '@/features/news/infographics/slice';
import { newsReducer } from '@/features/news/slice';
import { briefingsReducer } from '@/features/news/spotlights/briefings';
import { spotlightsReducer } from '@/features/news/spotlights/spotlights';
import { priceProfilesReducer } from '@/features/prices/slice';
import { userProfileReducer } from '@/features/profile/slice';
import {
  analyticsReportsReducer,
  archiveReportsReducer,
  reportsReducer,
  templateReportsReducer,
} from '@/features/reports/slice';
import { searchReducer } from '@/features/search/slice';
import { searchTemplateReducer } from '@/features/search/templates/slice';
import { topicPagesReducer } from '@/features/topics/slice';
import { upstreamDataReducer } from '@/features/upstreamData/slice';
import { upstreamDocumentsReducer } from '@/features/upstreamDocuments/slice';
import { symbolPickerReducer } from '@/features/watchlistArea/picker/slice';
import { watchlistRowsReducer } from '@/features/watchlists/rows/slice';
import { watchlistsReducer } from '@/features/watchlists/slice';
import { workspaceReducer } from '@/features/workspace/slice';
import type { SliceReducers } from '@/store/slices';

import type { FeatureName } from '../coreReducers';

/** The slices of the features. */
export const featureReducers: SliceReducers<FeatureName> = {
  lastFetchDates: lastFetchDatesReducer,
  news: newsReducer,
  newsInfographics: newsInfographicsReducer,
  spotlights: spotlightsReducer,
  briefings: briefingsReducer,
  alerts: alertsReducer,
  newsFilterEditor: newsFilterEditorReducer,
  alertFeed: alertFeedReducer,
  watchLists: watchlistsReducer,
  watchlistRows: watchlistRowsReducer,
  symbolPicker: symbolPickerReducer,
  trading: tradingReducer,
  priceProfiles: priceProfilesReducer,
  newsDetails: newsDetailsReducer,
  newsDetailsTranslations: newsDetailsTranslationsReducer,
  oldNewsDetails: oldNewsDetailsReducer,
  newsDetailsImages: newsDetailsImagesReducer,
  newsInfographicsDetails: newsInfographicsDetailsReducer,
  search: searchReducer,
  searchTemplate: searchTemplateReducer,
  reports: reportsReducer,
  analyticsReports: analyticsReportsReducer,
  templateReports: templateReportsReducer,
  archiveReports: archiveReportsReducer,
  favoriteReports: favoriteReportsReducer,
  topicPages: topicPagesReducer,
  analyticsTemplate,
  upstreamData: upstreamDataReducer,
  upstreamDocuments: upstreamDocumentsReducer,
  audible: audibleReducer,
  userProfile: userProfileReducer,
  heards: heardsReducer,
  geoMaps: geoMapsReducer,
  chart: chartReducer,
  calculation: calculationReducer,
  forwardCurve: forwardCurveReducer,
  bookmarks: bookmarksReducer,
  favorites: favoritesReducer,
  workspace: workspaceReducer,
};
