import type { RouteName } from '@/hub/routes';

import { useFavorites } from '../useFavorites';

type FavoritePageIconProps = { id: string; route: RouteName } & Parameters<
  ReturnType<typeof useFavorites>['renderIcon']
>[0];

/** The button in the header of a page that saves the page. */
export function FavoritePageIcon({ id, route, ...options }: FavoritePageIconProps) {
  return useFavorites({ id, route }).renderIcon(options);
}
