import { searchPriceItemMoreMenuActions } from '@/components/menus/contextMenuActions';
import { SymbolItem } from '@/features/prices/components/SymbolItem';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { MAIN_ROUTES, SEARCH_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { BottomOffset } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { useSymbolSwipeActions } from './useSymbolSwipeActions';

type SearchSymbolItemProps = {
  item: PriceSymbol;
  /** Its profile opens inside the search. */
  isFromSearch?: boolean;
};

/** A price that a search has found. */
export const SearchSymbolItem = memo(function SearchSymbolItem({
  item,
  isFromSearch = false,
}: SearchSymbolItemProps) {
  const { onAddToWatchlist } = useAddToWatchlist();
  const { actions, isAlerted, openMenu, hasWatchListAccess } = useSymbolSwipeActions({
    symbol: item,
    notificationOffset: BottomOffset.large,
    navigateBackOnCancel: true,
    actionItems: searchPriceItemMoreMenuActions,
  });

  const openProfile = () => {
    const params = { id: item.Symbol, description: item.Description };
    if (isFromSearch) NavigationService.navigate(SEARCH_ROUTES.SearchPriceProfile, params);
    else NavigationService.navigate(MAIN_ROUTES.PriceProfile, params);
  };

  return (
    <SymbolItem
      actions={actions}
      contextMenuAction={openMenu}
      isAlerted={isAlerted}
      item={item}
      onFullSwipe={
        hasWatchListAccess ? () => onAddToWatchlist(item, BottomOffset.large) : undefined
      }
      onPress={openProfile}
      parentId="searchResult"
      rowId={item.Symbol}
      showContextButton
    />
  );
});
