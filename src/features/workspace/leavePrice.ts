import type { RootNavigation } from '@/hub/NavigationService';
import { isUnsaved } from '@/hub/unsavedScreens';
import { askToLeave } from '@/services/askToLeave';

/**
 * The screens inside the open workspace: its widgets, and a price above them. They are apart from those
 * of the app, so that its own questions leave them out.
 */
export const workspaceScreens: { current: RootNavigation | null } = { current: null };

/**
 * Does what closes a price that is open in the workspace. Asks first if the user would lose something
 * there.
 */
export function leavePrice(leave: () => void) {
  if (workspaceScreens.current?.getRootState()?.routes.some(isUnsaved)) askToLeave(leave);
  else leave();
}
