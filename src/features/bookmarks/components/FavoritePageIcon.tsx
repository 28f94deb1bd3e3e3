import type { RouteName } from '@/hub/routes';

import { getPageId } from '../pageIds';
import { useFavorites } from '../useFavorites';

type FavoritePageIconProps = {
  route: RouteName;
  /** Not needed where the params say what the page lists. */
  id?: string;
} & Parameters<ReturnType<typeof useFavorites>['renderIcon']>[0];

/** The button in the header of a page that saves the page. */
export function FavoritePageIcon({ id, route, ...options }: FavoritePageIconProps) {
  const { routeParams } = options;
  return useFavorites({ id: getPageId({ route, id, routeParams }), route }).renderIcon(options);
}
