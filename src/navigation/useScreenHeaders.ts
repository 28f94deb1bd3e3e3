import type { HeaderOptions } from '@/components/screen/headerTypes';
import { getRoomOfOwnHeader } from '@/components/screen/stackHeaderStyles';
import { type HeaderSetting, useHeaderSetting } from '@/components/screen/useHeaderSetting';
import type { ScreenProps } from '@/hub/routes';
import { translator } from '@/i18n/translator';

import { guardHeader } from './headers/guardHeader';
import type { MountedScreen } from './mountedScreens';
import { screens } from './screens';

type OptionsInput = {
  route: { key: string; name: string; params?: object };
  navigation: object;
};

/**
 * Navigators request the options at every change, and only redraw a screen if it gets another
 * options object. So this returns the same object for the same input.
 */
function keepOptions(getOptions: (input: OptionsInput) => HeaderOptions) {
  let known: (OptionsInput & { texts: object; options: HeaderOptions }) | undefined;
  return ({ route, navigation }: OptionsInput) => {
    const texts = translator.getTable();
    if (known?.route !== route || known.navigation !== navigation || known.texts !== texts) {
      known = { route, navigation, texts, options: getOptions({ route, navigation }) };
    }
    return known.options;
  };
}

/** Returns the `options` of a route whose screen defines its own header. */
export function getScreenHeaders(setting: HeaderSetting, isTab = false) {
  return <Name extends MountedScreen>(name: Name) =>
    keepOptions(({ route, navigation }) => {
      // A navigator only requests a route's options for that route.
      const input = { ...({ route, navigation } as ScreenProps<Name>), ...setting, isTab };
      const options = guardHeader(screens[name].getOptions?.(input) ?? {}, input);
      const headerStyle = getRoomOfOwnHeader(setting.isScreenReaderEnabled);
      return options.header ? { headerStyle, ...options } : options;
    });
}

export function useScreenHeaders({ isTab = false } = {}) {
  return getScreenHeaders(useHeaderSetting(), isTab);
}
