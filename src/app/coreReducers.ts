import { commonDataReducer } from '@/store/commonData/slice';
import { dataOwnerReducer } from '@/store/dataOwner';
import { menuReducer } from '@/store/menu/slice';
import { settingsReducer } from '@/store/settings/slice';
import type { SliceName, SliceReducers } from '@/store/slices';
import { unsentChangesReducer } from '@/store/unsentChanges';
import { userReducer } from '@/store/user/slice';

/** The slices that are needed before the sign-in. Those of features are in `featureReducers`. */
export const coreReducers = {
  user: userReducer,
  menu: menuReducer,
  settings: settingsReducer,
  commonData: commonDataReducer,
  dataOwner: dataOwnerReducer,
  unsentChanges: unsentChangesReducer,
} satisfies Partial<SliceReducers<SliceName>>;

export type CoreName = keyof typeof coreReducers;
export type FeatureName = Exclude<SliceName, CoreName>;
