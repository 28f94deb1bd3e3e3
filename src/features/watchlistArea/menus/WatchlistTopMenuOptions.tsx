import { useDispatch } from 'react-redux';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import type { WatchlistEntry } from '@/features/watchlists/lists';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { Overlays, WATCHLIST_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { SettingsKeys, type SymbolsViewMode } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { BottomOffset } from '@/theme/metrics';

export type WatchlistTopMenuOptionsProps = MenuOptionsProps & {
  /** The watchlist on the screen, which is passed on to the editor. */
  activeWatchList: WatchlistEntry;
  /** Switches the screen to editing. */
  onEditPress?: () => void;
  /** The list's symbols, for the previews of the display options. */
  data?: readonly PriceSymbol[];
  viewMode?: SymbolsViewMode;
};

/** The menu of a watchlist's header. */
export function WatchlistTopMenuOptions({
  actionItems,
  activeWatchList,
  onDismiss,
  onEditPress,
  data,
  viewMode,
  ...body
}: WatchlistTopMenuOptionsProps) {
  const dispatch = useDispatch();
  const { onAddToNewPress } = useAddToWatchlist();

  const handleSetViewMode = (value: SymbolsViewMode) => {
    dispatch(setValue({ key: SettingsKeys.watchListDisplayOptions, value }));
  };

  const rows: MenuRows = {
    addToThisWatchlist: {
      translate: 'contextMenuOptions.watchlistTopMenu.add',
      icon: 'plus_square',
      callback: () => {
        NavigationService.navigate(WATCHLIST_ROUTES.WatchlistEditor, {
          targetWatchlist: activeWatchList,
        });
        onDismiss?.();
      },
    },
    editWatchlist: {
      translate: 'contextMenuOptions.watchlistTopMenu.edit',
      icon: 'edit-icon',
      callback: () => {
        onEditPress?.();
        onDismiss?.();
      },
    },
    newWatchlist: {
      translate: 'contextMenuOptions.watchlistTopMenu.new',
      icon: 'new-icon',
      // The menu stays open below the dialog.
      callback: () => onAddToNewPress([], BottomOffset.small, { navigateToWatchlistRoute: false }),
    },
    displayOptions: {
      translate: 'contextMenuOptions.watchlistTopMenu.display',
      icon: 'options',
      callback: () =>
        NavigationService.getOverlayManager()?.show({
          id: Overlays.WatchListOptions,
          // Closing the options closes the menu below them too.
          params: { data, viewMode, handleSetViewMode, onDismiss },
        }),
    },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(activeWatchList.name)}
      linkItems={pickMenuRows(actionItems, rows)}
    />
  );
}
