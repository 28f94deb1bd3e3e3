import type { StackNavigationOptions } from '@react-navigation/stack';

import type { MountedRoute } from '../mountOwn';
import type { useScreenHeaders } from '../useScreenHeaders';

export type MainRouteConfig = MountedRoute & {
  /** Tells two routes of one name apart, so that the second starts afresh. */
  navigationKey?: string;
  options?: StackNavigationOptions | ReturnType<ReturnType<typeof useScreenHeaders>>;
};

export const withoutHeader: StackNavigationOptions = { headerShown: false };
