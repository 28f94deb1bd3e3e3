import { resetCalculationData } from '@/features/charts/actions';
import { clearMapLayersData } from '@/features/maps/slice';
import { getActiveWorkspaceId } from '@/features/workspace/selectors';
import { dropUnsavedChanges, resetWorkspaceStore } from '@/features/workspace/slice';
import { getStore } from '@/hub/appStore';
import { watchUncaughtErrors } from '@/platform/device/uncaughtErrors';

/** Closes the open workspace, and discards the state of its maps and charts. */
export function resetWorkspace() {
  const { dispatch } = getStore();
  dispatch(resetWorkspaceStore());
  dispatch(clearMapLayersData());
  dispatch(resetCalculationData());
}

let isWatching = false;

/**
 * Resets the workspace after a fatal error, from now on, together with its unsaved changes, so that
 * what has crashed the app is not restored.
 */
export function resetOnFatalErrors() {
  if (isWatching) return;
  isWatching = true;
  watchUncaughtErrors((_error, isFatal) => {
    if (!isFatal) return;
    const { dispatch, getState } = getStore();
    dispatch(dropUnsavedChanges(getActiveWorkspaceId(getState()) ?? ''));
    resetWorkspace();
  });
}
