import { newsFilterEditorSaga } from '@/features/alertEditor/filterEditor/effects';
import { alertsSaga } from '@/features/alerts/effects';
import { alertFeedSaga } from '@/features/alerts/feed/effects';
import { analyticsTemplateSaga } from '@/features/analytics/effects';
import { articleSaga, oldArticleSaga } from '@/features/article/effects';
import { newsImagesSaga } from '@/features/article/images/effects';
import { audibleSaga } from '@/features/audible/effects';
import { bookmarksSaga } from '@/features/bookmarks/effects';
import { favoriteReportsSaga } from '@/features/bookmarks/reports/favorites/effects';
import { calculationSaga, calculationUpdateSaga } from '@/features/calculations/effects';
import { heardsFiltersSaga } from '@/features/heards/effects';
import { tradingSaga } from '@/features/moc/effects';
import { newsSaga } from '@/features/news/effects';
import { newsInfographicsSaga } from '@/features/news/infographics/effects';
import { briefingsSaga, spotlightsSaga } from '@/features/news/spotlights/effects';
import { priceProfileSaga } from '@/features/prices/effects';
import { userProfileSaga } from '@/features/profile/effects';
import { reportsSaga } from '@/features/reports/effects';
import { searchSaga } from '@/features/search/effects';
import { searchTemplateSaga } from '@/features/search/templates/effects';
import { topicPagesSaga } from '@/features/topics/effects';
import { giftedSymbolChartSaga } from '@/features/topics/giftedSymbols';
import { upstreamDocumentsSaga } from '@/features/upstreamDocuments/effects';
import { symbolPickerSaga } from '@/features/watchlistArea/picker/effects';
import { watchlistsSaga } from '@/features/watchlists/effects';
import { watchlistRowsSaga } from '@/features/watchlists/rows/effects';
import { settlePricesSaga } from '@/features/watchlists/rows/settlePrices';
import { workspaceSaga } from '@/features/workspace/effects';
import { restartAtSignOut } from '@/store/restartAtSignOut';

import { dataSyncSaga } from './dataSyncSaga';
import { watchSyncSaga } from './watchSyncSaga';

/** A sign-out stops these at any point, and starts them again. */
const userSagas: readonly (() => Generator)[] = [
  newsSaga,
  newsInfographicsSaga,
  spotlightsSaga,
  briefingsSaga,
  alertsSaga,
  alertFeedSaga,
  newsFilterEditorSaga,
  articleSaga,
  oldArticleSaga,
  newsImagesSaga,
  userProfileSaga,
  reportsSaga,
  favoriteReportsSaga,
  upstreamDocumentsSaga,
  heardsFiltersSaga,
  searchSaga,
  searchTemplateSaga,
  calculationSaga,
  calculationUpdateSaga,
  bookmarksSaga,
  workspaceSaga,
  priceProfileSaga,
  watchlistsSaga,
  watchlistRowsSaga,
  settlePricesSaga,
  symbolPickerSaga,
  tradingSaga,
  analyticsTemplateSaga,
  topicPagesSaga,
  giftedSymbolChartSaga,
];

/** The few that have work to do at a sign-out. */
const lastingSagas = [audibleSaga];

/** The effects that run from the moment the features' stored state is restored. */
export const featureSagas = [...userSagas.map(restartAtSignOut), ...lastingSagas];

/** The effects that also wait for the first screen. */
export const readySagas: readonly (() => Generator)[] = [
  restartAtSignOut(dataSyncSaga),
  watchSyncSaga,
];
