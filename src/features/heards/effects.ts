import { call, put, takeLatest } from 'typed-redux-saga';

import { entitlementFiltersApi, HEARDS_DATATYPE } from '@/records/heards/service';
import {
  fetchHeardsCommodityFilters,
  fetchHeardsCommodityFiltersFail,
  fetchHeardsCommodityFiltersSuccess,
} from '@/store/commonData/slice';

export function* fetchHeardsCommodityFiltersWorker() {
  try {
    const heardsCommodityFilters = yield* call(
      entitlementFiltersApi.getHeardsForCommodityFilters,
      HEARDS_DATATYPE,
    );
    if (heardsCommodityFilters.length === 0) throw new Error('Empty filters is not possible');
    yield* put(fetchHeardsCommodityFiltersSuccess({ heardsCommodityFilters }));
  } catch (error) {
    yield* put(fetchHeardsCommodityFiltersFail(error));
  }
}

export function* heardsFiltersSaga() {
  yield* takeLatest(fetchHeardsCommodityFilters, fetchHeardsCommodityFiltersWorker);
}
