import { useSelector } from 'react-redux';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { type SearchFilterType, searchFilterType } from '@/features/calculations/constants';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

export type AdvancedChartTopMenuOptionsProps = MenuOptionsProps & {
  onWatchListAdd?: () => void;
  onAddRemoveBookmark?: () => void;
  bookmarkLabel?: 'addBookmark' | 'removeBookmark';
  isFavorited?: boolean;
  /** Whether there is a layout that can be saved. */
  isFavoritedActive?: boolean;
  onShowChartHistoricalData?: () => void;
  showChartOrGridLabel?: 'showHistoricalData' | 'showChart';
  isHistoricalGridActive?: boolean;
  onExportData?: () => void;
  onSearchByFilter?: (type: SearchFilterType) => void;
  /** How many calculations are applied to the chart. */
  calculationCount?: number;
  onSaveCalculation?: () => void;
  isWatchlistDisabled?: boolean;
};

/** The menu of the advanced chart's header. */
export function AdvancedChartTopMenuOptions({
  actionItems,
  onDismiss,
  onWatchListAdd,
  onAddRemoveBookmark,
  bookmarkLabel = 'addBookmark',
  isFavorited = false,
  isFavoritedActive = false,
  onShowChartHistoricalData,
  showChartOrGridLabel = 'showHistoricalData',
  isHistoricalGridActive = false,
  onExportData,
  onSearchByFilter,
  calculationCount = 0,
  onSaveCalculation,
  isWatchlistDisabled = false,
  ...body
}: AdvancedChartTopMenuOptionsProps) {
  const { isVeskUser } = useSelector(getUserFlags);

  const closeFirst = createCloseFirst(onDismiss);
  const rows: MenuRows = {
    addToWatchlist: {
      translate: 'contextMenuOptions.advancedChart.watchlist',
      icon: 'plus',
      disabled: isWatchlistDisabled,
      callback: closeFirst(onWatchListAdd),
    },
    addRemoveBookmark: {
      translate: `contextMenuOptions.advancedChart.${bookmarkLabel}`,
      icon: isFavorited ? 'bookmark2' : 'bookmark',
      isActive: isFavorited,
      disabled: !isFavoritedActive,
      callback: closeFirst(onAddRemoveBookmark),
    },
    showChartHistoricalData: {
      translate: `contextMenuOptions.advancedChart.${showChartOrGridLabel}`,
      icon: isHistoricalGridActive ? 'chart' : 'grid2',
      callback: closeFirst(onShowChartHistoricalData),
    },
    exportData: {
      translate: 'contextMenuOptions.advancedChart.exportData',
      icon: 'download',
      callback: closeFirst(onExportData),
    },
  };
  const filterRows: MenuRows = {
    searchByFilters: {
      translate: 'contextMenuOptions.advancedChart.searchByFilters',
      icon: 'tab_search',
      callback: closeFirst(() => onSearchByFilter?.(searchFilterType.search)),
    },
    compareByFilters: {
      translate: 'contextMenuOptions.advancedChart.compareByFilters',
      icon: 'Octicons/git-compare',
      hasIconFamily: true,
      iconColorOverride: { transform: [{ scaleX: -1 }] },
      callback: closeFirst(() => onSearchByFilter?.(searchFilterType.compare)),
    },
    saveAppliedCalculations: {
      title: t('workspace.advChart.saveAppliedCalculations', {
        count: calculationCount > 0 ? `(${calculationCount})` : '',
      }),
      icon: 'calculator',
      disabled: calculationCount === 0,
      callback: closeFirst(onSaveCalculation),
    },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.options.title'))}
      linkItems={pickMenuRows(actionItems, isVeskUser ? rows : { ...rows, ...filterRows })}
    />
  );
}
