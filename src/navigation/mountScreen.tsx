import type { ComponentType } from 'react';

import { LazyScreen } from '@/components/screen/LazyScreen';
import type { ScreenProps } from '@/hub/routes';

import type { MountedScreen } from './mountedScreens';
import { type InitialParams, type MountedRoute, mountOwn } from './mountOwn';
import { screens } from './screens';

/** A route of the table of screens; the screen is loaded when it is first shown. */
export const mountScreen = <Name extends MountedScreen>(
  name: Name,
  initialParams?: InitialParams<Name>,
) =>
  mountOwn(
    name,
    (): ComponentType<ScreenProps<Name>> => screens[name].getComponent(),
    initialParams,
  );

const loadingScreens = new Map<string, ComponentType<object>>();

/** One component for each route, so that a new list of routes does not mount its screen anew. */
function getLoadingScreen({ name, getComponent }: MountedRoute) {
  const known = loadingScreens.get(name);
  if (known) return known;

  function LoadedScreen(props: object) {
    const Screen = getComponent();
    return <Screen {...props} />;
  }
  loadingScreens.set(name, LoadedScreen);
  return LoadedScreen;
}

/** The same route, with its screen drawn only while it is in front. */
export const whileInFront = (route: MountedRoute): MountedRoute => ({
  name: route.name,
  getComponent: () => LazyScreen as ComponentType<object>,
  initialParams: { ...route.initialParams, ScreenComponent: getLoadingScreen(route) },
});
