import { call, put, select, takeLatest } from 'typed-redux-saga';

import { MAIN_ROUTES } from '@/hub/names';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import {
  fetchFeatureLevelEntitlement,
  fetchMenu,
  fetchMenuFail,
  fetchMenuSuccess,
  missFeatureLevelEntitlement,
  setFeatureLevelEntitlement,
} from '@/store/menu/slice';
import { getUserFlags } from '@/store/user/selectors';
import type { UserFlags } from '@/store/user/userFlags';

import { withNotice } from '../http/withNotice';
import { menuApi } from './menuApi';

const createDefaultMenuConfig = ({ hasAdvancedCharting }: UserFlags) =>
  hasAdvancedCharting
    ? defaultMenuConfigConstant
    : defaultMenuConfigConstant.filter(({ name }) => name !== MAIN_ROUTES.AdvancedCharting);

function* fetchMenuWorker({ payload: { silent } }: ReturnType<typeof fetchMenu>) {
  try {
    const flags = yield* select(getUserFlags);
    const menuData = yield* call(menuApi.getMenu);
    yield* put(fetchMenuSuccess({ menuData, defaultMenuConfig: createDefaultMenuConfig(flags) }));
  } catch (error) {
    yield* put(fetchMenuFail(silent ? withNotice(error, false) : error));
  }
}

function* fetchFeatureLevelMenuWorker() {
  try {
    // The service takes the star escaped, and the client escapes it once more.
    const query = { type: 'custom_pages', route: '%2A' } as const;
    const { items } = yield* call(menuApi.getFeatureLevelMenu, query);
    yield* put(setFeatureLevelEntitlement({ items }));
  } catch {
    // Those that were loaded before still apply. The search asks again when it is opened.
    yield* put(missFeatureLevelEntitlement());
  }
}

export function* menuSaga() {
  yield* takeLatest(fetchMenu, fetchMenuWorker);
  yield* takeLatest(fetchFeatureLevelEntitlement, fetchFeatureLevelMenuWorker);
}
