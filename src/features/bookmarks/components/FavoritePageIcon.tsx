import type { RouteName } from '@/hub/routes';

import { useFavorites } from '../useFavorites';

type FavoritePageIconProps = { id: string; route: RouteName } & Parameters<
  ReturnType<typeof useFavorites>['renderIcon']
>[0];

/** Saves the page in whose header it stands. */
export function FavoritePageIcon({ id, route, ...options }: FavoritePageIconProps) {
  return useFavorites({ id, route }).renderIcon(options);
}
