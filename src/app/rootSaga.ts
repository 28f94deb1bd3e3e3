import { REHYDRATE } from 'redux-persist';
import { spawn, take } from 'typed-redux-saga';

import { expiredSessionSaga } from '@/auth/expiredSessionSaga';
import { lmeSessionSaga } from '@/auth/lmeSessionSaga';
import { logoutSaga } from '@/auth/logoutSaga';
import { alertsSaga } from '@/features/alerts/effects';
import { alertFeedSaga } from '@/features/alerts/feed/effects';
import { articleSaga, oldArticleSaga } from '@/features/article/effects';
import { newsImagesSaga } from '@/features/article/images/effects';
import { removeImageFile } from '@/features/article/images/imageFiles';
import { audibleSaga } from '@/features/audible/effects';
import { bookmarksSaga } from '@/features/bookmarks/effects';
import { heardsFiltersSaga } from '@/features/heards/effects';
import { newsSaga } from '@/features/news/effects';
import { newsInfographicsSaga } from '@/features/news/infographics/effects';
import { briefingsSaga, spotlightsSaga } from '@/features/news/spotlights/effects';
import { priceProfileSaga } from '@/features/prices/effects';
import { watchlistsSaga } from '@/features/watchlists/effects';
import { menuSaga } from '@/services/menu/effects';
import { getAbandonedImageIds, type RehydrateAction } from '@/store/persistence/rehydrate';

import { appReady } from './appReady';
import { dataSyncSaga } from './dataSyncSaga';
import { forgetUserSaga } from './forgetUserSaga';
import { watchSyncSaga } from './watchSyncSaga';

/** What runs from the moment the stored state is back, each on its own: one that fails ends alone. */
const featureSagas: readonly (() => Generator)[] = [
  forgetUserSaga,
  lmeSessionSaga,
  menuSaga,
  logoutSaga,
  expiredSessionSaga,
  newsSaga,
  newsInfographicsSaga,
  spotlightsSaga,
  briefingsSaga,
  alertsSaga,
  alertFeedSaga,
  articleSaga,
  oldArticleSaga,
  newsImagesSaga,
  heardsFiltersSaga,
  audibleSaga,
  bookmarksSaga,
  priceProfileSaga,
  watchlistsSaga,
];

export function* rootSaga() {
  const restored = yield* take<RehydrateAction>(REHYDRATE);
  for (const saga of featureSagas) yield* spawn(saga);
  for (const imageId of getAbandonedImageIds(restored)) void removeImageFile(imageId);

  yield* take(appReady);
  yield* spawn(dataSyncSaga);
  yield* spawn(watchSyncSaga);
}
