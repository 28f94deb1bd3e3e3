import { useSelector } from 'react-redux';

import { MenuType, priceProfileTopMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon } from '@/components/pictures/Icon';
import { useFavorites } from '@/features/bookmarks/useFavorites';
import { createPriceProfileSelectors } from '@/features/prices/selectors';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { MAIN_ROUTES } from '@/hub/names';
import type { RouteName } from '@/hub/routes';
import { metrics } from '@/theme/metrics';

import { PricePillsMenuOptions } from '../menus/PricePillsMenuOptions';

/** Opens the menu of the price whose profile is shown, once it is known. */
export function PriceProfileActions({ id, route }: { id: string; route: RouteName }) {
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const [, isImportantForAccessibility] = useAccessibility();
  const { symbolMetadata: item } = useSelector(createPriceProfileSelectors(id).getItemById);
  // It counts as the same page in every stack.
  const { isFavorited, handleFavorites } = useFavorites({ id, route: MAIN_ROUTES.PriceProfile });
  if (!item || isOfflineMode) return null;

  const openMenu = () =>
    showContextMenu(PricePillsMenuOptions, {
      symbol: item.Symbol,
      menuType: MenuType.PriceProfileTopMenu,
      actionItems: priceProfileTopMenuActions,
      bookmarkLabel: isFavorited ? 'removeBookmark' : 'addBookmark',
      isFavorited,
      onAddRemoveBookmark: () => handleFavorites({ name: item.Description, locationName: route }),
      item,
    });

  return (
    <Icon
      accessibilityLabel="actions"
      color={colors.link}
      hitSlop={metrics.hitSlopSmall}
      importantForAccessibility={isImportantForAccessibility ? 'auto' : 'no-hide-descendants'}
      name="Tavrin/context_fill_icon"
      onPress={openMenu}
      size={20}
      style={{ paddingHorizontal: 2 * metrics.gridStep }}
      testId="actions-button"
    />
  );
}
