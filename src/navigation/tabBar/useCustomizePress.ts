import { useDispatch, useSelector } from 'react-redux';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { defaultMenuConfigConstant, type MenuConfigItem } from '@/store/menu/menuConfig';
import { getMenuConfig, mayChooseWorkspace } from '@/store/menu/selectors';
import { setMenuConfig } from '@/store/menu/slice';

const isWorkspace = ({ name }: MenuConfigItem) => name === MAIN_ROUTES.Workspace;
const WORKSPACE_POSITION = defaultMenuConfigConstant.findIndex(isWorkspace);

/** The configuration with or without its workspace entry; the same object when nothing changes. */
function alignWorkspace(config: MenuConfigItem[], hasWorkspace: boolean): MenuConfigItem[] {
  if (config.some(isWorkspace) === hasWorkspace) return config;
  if (!hasWorkspace) return config.filter((item) => !isWorkspace(item));
  return config.toSpliced(WORKSPACE_POSITION, 0, ...defaultMenuConfigConstant.filter(isWorkspace));
}

/** Opens the choice of the bottom bar's entries. */
export function useCustomizePress() {
  const dispatch = useDispatch();
  const { isTablet } = useTabletContext();
  const hasWorkspace = useSelector(mayChooseWorkspace(isTablet));
  const storedConfig = useSelector(getMenuConfig);
  const { lockToPortrait } = useOrientationContext();

  return () => {
    lockToPortrait();

    const config = alignWorkspace(storedConfig, hasWorkspace);
    if (config !== storedConfig) dispatch(setMenuConfig({ config }));

    NavigationService.getOverlayManager()?.show({
      id: Overlays.CustomizeNavigation,
      params: { onDismiss: () => {}, onApply: () => {}, isApplyActive: true },
    });
  };
}
