import type { StackNavigationOptions } from '@react-navigation/stack';

import type { MountedRoute } from '../mountOwn';
import type { useScreenHeaders } from '../useScreenHeaders';

export type MainRouteConfig = MountedRoute & {
  options?: StackNavigationOptions | ReturnType<ReturnType<typeof useScreenHeaders>>;
  getId?: (route: { params?: object }) => string;
};

export const withoutHeader: StackNavigationOptions = { headerShown: false };
