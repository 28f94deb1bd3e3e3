import type { ComponentType } from 'react';

import { LazyScreen } from './LazyScreen';

/** The props of a tab that gets its params from its own navigator, not from a caller. */
export type TabProps<Params> = { route: { params: Params } };

/** Spread into a `Tab.Screen`: the tab with all the params that it needs. */
export const tabScreen = <Params extends object>(
  component: ComponentType<TabProps<Params>>,
  initialParams: NoInfer<Params>,
) => ({ component: component as ComponentType<object>, initialParams: initialParams as object });

/** The same for a tab that is drawn only while it is in front. */
export const lazyTabScreen = <Params extends object>(
  ScreenComponent: ComponentType<TabProps<Params>>,
  params: NoInfer<Params>,
) => ({
  component: LazyScreen as ComponentType<object>,
  initialParams: { ...params, ScreenComponent } as object,
});
