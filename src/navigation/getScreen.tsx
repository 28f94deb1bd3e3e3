import type { ComponentType } from 'react';

import { MissingScreen } from './missing/MissingScreen';
import type { MountedScreen } from './mountedScreens';
import { type AnyComponent, navigationParts } from './registry';
import type { ScreenProps } from './screenProps';

export type ScreenComponent = ComponentType<ScreenProps>;

/** The `getComponent` of a route: the screen is loaded when it is first shown. */
export const getScreen = (name: MountedScreen) => () => {
  const component: AnyComponent = navigationParts.screens[name]?.getComponent() ?? MissingScreen;
  return component as ScreenComponent;
};

const lazyScreens = new Map<MountedScreen, ScreenComponent>();

/** The same as a component, for a `LazyScreen`, which takes its screen from the route's params. */
export function getLazyScreen(name: MountedScreen): ScreenComponent {
  const known = lazyScreens.get(name);
  if (known) return known;

  function LoadedScreen(props: ScreenProps) {
    const Screen = getScreen(name)();
    return <Screen {...props} />;
  }
  lazyScreens.set(name, LoadedScreen);
  return LoadedScreen;
}
