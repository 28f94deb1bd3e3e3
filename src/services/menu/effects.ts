/*
 * Loads the menu and the list of custom pages when their actions are dispatched, and puts the
 * results into the store. menuSaga watches both actions and hands the matching worker to one
 * shared createLoads, together with whether the user is in China. A worker passes its menuApi call
 * to the `read` that it is given instead of making the call itself.
 */
import { put, select, takeEvery } from 'typed-redux-saga';

import { MAIN_ROUTES } from '@/hub/names';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import {
  fetchFeatureLevelEntitlement,
  fetchMenu,
  fetchMenuFail,
  fetchMenuSuccess,
  setFeatureLevelEntitlement,
} from '@/store/menu/slice';
import { getUserFlags, isChinaUser } from '@/store/user/selectors';
import type { UserFlags } from '@/store/user/userFlags';

import { createLoads, type Read } from '../createLoads';
import { withNotice } from '../http/withNotice';
import { menuApi } from './menuApi';

const createDefaultMenuConfig = ({ hasAdvancedCharting }: UserFlags) =>
  hasAdvancedCharting
    ? defaultMenuConfigConstant
    : defaultMenuConfigConstant.filter(({ name }) => name !== MAIN_ROUTES.AdvancedCharting);

function* fetchMenuWorker(read: Read, { payload: { silent } }: ReturnType<typeof fetchMenu>) {
  try {
    const menuData = yield* read(menuApi.getMenu);
    // Taken after the read, so that the default menu fits the user's flags at the time of the
    // answer.
    const flags = yield* select(getUserFlags);
    yield* put(fetchMenuSuccess({ menuData, defaultMenuConfig: createDefaultMenuConfig(flags) }));
  } catch (error) {
    // A silent load still fails in the store; only its notice is switched off.
    yield* put(fetchMenuFail(silent ? withNotice(error, false) : error));
  }
}

function* fetchFeatureLevelMenuWorker(read: Read) {
  try {
    // The service takes the star escaped, and the client escapes it once more.
    const query = { type: 'custom_pages', route: '%2A' } as const;
    const { items } = yield* read(() => menuApi.getFeatureLevelMenu(query));
    yield* put(setFeatureLevelEntitlement({ items }));
  } catch {
    // Those that were loaded before still apply. The search asks again when it is opened.
  }
}

export function* menuSaga() {
  const loads = createLoads();
  // The service has other menus for users in China.
  yield* takeEvery(fetchMenu, function* (action) {
    const run = (read: Read) => fetchMenuWorker(read, action);
    yield* loads.start('menu', 'top', run, yield* select(isChinaUser));
  });
  yield* takeEvery(fetchFeatureLevelEntitlement, function* () {
    // Selected anew for each action, as the user may have changed since the last.
    const question = yield* select(isChinaUser);
    yield* loads.start('menu', 'features', fetchFeatureLevelMenuWorker, question);
  });
}
