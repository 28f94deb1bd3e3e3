import type { HeaderOptions } from '@/components/screen/headerTypes';
import type { ScreenProps } from '@/hub/routes';

import { guardHeader } from './headers/guardHeader';
import { type HeaderSetting, useHeaderSetting } from '@/components/screen/useHeaderSetting';
import type { MountedScreen } from './mountedScreens';
import { screens } from './screens';

type OptionsInput = {
  route: { key: string; name: string; params?: object };
  navigation: object;
};

/** Gives the `options` of a route whose screen brings its own header. */
export function getScreenHeaders(setting: HeaderSetting, isTab = false) {
  return <Name extends MountedScreen>(name: Name) =>
    ({ route, navigation }: OptionsInput): HeaderOptions => {
      // A navigator asks a route's options for that very route.
      const input = { ...({ route, navigation } as ScreenProps<Name>), ...setting, isTab };
      const options = guardHeader(screens[name].getOptions?.(input) ?? {}, input);
      // A header that is drawn over its screen needs no room above it, whatever its style says.
      return options.header ? { headerStyle: undefined, ...options } : options;
    };
}

export function useScreenHeaders({ isTab = false } = {}) {
  return getScreenHeaders(useHeaderSetting(), isTab);
}
