import { resetCalculationData } from '@/features/charts/actions';
import { clearMapLayersData } from '@/features/maps/slice';
import { resetWorkspaceStore } from '@/features/workspace/slice';
import { getStore } from '@/hub/appStore';
import { watchUncaughtErrors } from '@/platform/device/uncaughtErrors';

/** Drops the open workspace with all that is not saved, and what its maps and charts have left. */
export function resetWorkspace() {
  const { dispatch } = getStore();
  dispatch(resetWorkspaceStore());
  dispatch(clearMapLayersData());
  dispatch(resetCalculationData());
}

let isWatching = false;

/** From now on: a workspace that has brought the app down is not restored with it. */
export function resetOnFatalErrors() {
  if (isWatching) return;
  isWatching = true;
  watchUncaughtErrors((_error, isFatal) => isFatal && resetWorkspace());
}
