import { MAIN_ROUTES } from '@/hub/names';
import { mayOpen } from '@/store/menu/mayOpen';
import type { MenuConfigItem } from '@/store/menu/menuConfig';
import type { UserFlags } from '@/store/user/userFlags';

/** The entries of a bottom bar that the user may use, in their order. */
export const getFilteredMenuConfig = (
  config: readonly MenuConfigItem[],
  flags: UserFlags,
  hasWorkspace: boolean,
): MenuConfigItem[] =>
  config.filter(({ name }) =>
    name === MAIN_ROUTES.Workspace ? hasWorkspace : mayOpen(name, flags),
  );
