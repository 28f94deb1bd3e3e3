import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import type { RouteRecord } from '@/hub/eventBus';

import { getScreenTitle } from './getScreenTitle';
import { isMenuHeaderRoute } from './headers/screenOptionRules';
import type { MountedScreen } from './mountedScreens';
import { type HeaderOptions, navigationParts, type ScreenNavigation } from './registry';

type OptionsInput = {
  route: { key: string; name: string; params?: object };
  navigation: ScreenNavigation;
};

/** Gives the `options` of a route whose screen brings its own header. */
export function useScreenHeaders({ isTab = false } = {}) {
  const colors = useAppColors();
  const [isScreenReaderEnabled, isImportantForAccessibility] = useAccessibility();
  const state = navigationParts.useHeaderState();

  return (name: MountedScreen) =>
    ({ route, navigation }: OptionsInput): HeaderOptions => {
      const screen = navigationParts.screens[name];
      // Pages of the menu have the logo in the place of a title.
      if (!screen) return isMenuHeaderRoute(route.name) ? {} : { title: getScreenTitle(route) };

      const options = screen.getOptions?.({
        route: route as RouteRecord,
        navigation,
        isScreenReaderEnabled,
        isImportantForAccessibility,
        isTab,
        colors,
        state,
      });
      // A header that is drawn over its screen needs no room above it, whatever its style says.
      return options?.header ? { headerStyle: undefined, ...options } : (options ?? {});
    };
}
