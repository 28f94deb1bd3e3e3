import type { ComponentType } from 'react';

import type { RouteName, RouteParams, ScreenProps } from '@/hub/routes';

/** A route in the list of a navigator. The types of its screen and params were checked before. */
export type MountedRoute = {
  name: string;
  getComponent: () => ComponentType<object>;
  initialParams?: object;
};

export type InitialParams<Name extends RouteName> = Partial<RouteParams[Name]>;

/** A route whose screen is not in the table of screens. */
export const mountOwn = <Name extends RouteName>(
  name: Name,
  getComponent: () => ComponentType<ScreenProps<NoInfer<Name>>>,
  initialParams?: InitialParams<Name>,
) => ({ name, getComponent, initialParams }) as MountedRoute;
