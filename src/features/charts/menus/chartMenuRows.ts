import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows } from '@/components/menus/menuRows';
import type { TextKey } from '@/i18n/textKeys';

import { type SearchFilterType, searchFilterType } from '../calculationKinds';

export type ChartMenuProps = MenuOptionsProps & {
  onWatchListAdd?: () => void;
  isWatchlistDisabled?: boolean;
  onAddRemoveBookmark?: () => void;
  bookmarkLabel?: 'addBookmark' | 'removeBookmark';
  isFavorited?: boolean;
  /** Whether there is a layout that can be saved. */
  isFavoritedActive?: boolean;
  onShowChartHistoricalData?: () => void;
  isHistoricalGridActive?: boolean;
  onExportData?: () => void;
  onSearchByFilter?: (type: SearchFilterType) => void;
};

/** The rows that the menus of all charts share, with the texts of one of them. */
export function createChartMenuRows(
  menu: ChartMenuProps,
  words: 'advancedChart' | 'forwardCurve',
  gridText: TextKey,
) {
  const closeFirst = createCloseFirst(menu.onDismiss);
  return {
    addToWatchlist: {
      translate: `contextMenuOptions.${words}.watchlist`,
      icon: 'plus',
      disabled: menu.isWatchlistDisabled,
      callback: closeFirst(menu.onWatchListAdd),
    },
    addRemoveBookmark: {
      translate: `contextMenuOptions.${words}.${menu.bookmarkLabel ?? 'addBookmark'}`,
      icon: menu.isFavorited ? 'bookmark2' : 'bookmark',
      isActive: menu.isFavorited,
      disabled: !menu.isFavoritedActive,
      callback: closeFirst(menu.onAddRemoveBookmark),
    },
    showChartHistoricalData: {
      translate: gridText,
      icon: menu.isHistoricalGridActive ? 'chart' : 'grid2',
      callback: closeFirst(menu.onShowChartHistoricalData),
    },
    exportData: {
      translate: `contextMenuOptions.${words}.exportData`,
      icon: 'download',
      callback: closeFirst(menu.onExportData),
    },
    searchByFilters: {
      translate: 'contextMenuOptions.advancedChart.searchByFilters',
      icon: 'tab_search',
      callback: closeFirst(() => menu.onSearchByFilter?.(searchFilterType.search)),
    },
    compareByFilters: {
      translate: 'contextMenuOptions.advancedChart.compareByFilters',
      icon: 'Octicons/git-compare',
      hasIconFamily: true,
      iconColorOverride: { transform: [{ scaleX: -1 }] },
      callback: closeFirst(() => menu.onSearchByFilter?.(searchFilterType.compare)),
    },
  } satisfies MenuRows;
}
