import { useSelector } from 'react-redux';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

import { type ChartMenuProps, createChartMenuRows } from './chartMenuRows';

export type AdvancedChartTopMenuOptionsProps = ChartMenuProps & {
  showChartOrGridLabel?: 'showHistoricalData' | 'showChart';
  /** How many calculations are applied to the chart. */
  calculationCount?: number;
  onSaveCalculation?: () => void;
};

/** The menu of the advanced chart's header. */
export function AdvancedChartTopMenuOptions({
  showChartOrGridLabel = 'showHistoricalData',
  calculationCount = 0,
  onSaveCalculation,
  ...menu
}: AdvancedChartTopMenuOptionsProps) {
  const { isVeskUser, hasWatchListAccess } = useSelector(getUserFlags);

  const { searchByFilters, compareByFilters, addToWatchlist, ...others } = createChartMenuRows(
    menu,
    'advancedChart',
    `contextMenuOptions.advancedChart.${showChartOrGridLabel}`,
  );
  const rows: MenuRows = {
    ...others,
    addToWatchlist: hasWatchListAccess ? addToWatchlist : undefined,
  };
  const filterRows: MenuRows = {
    searchByFilters,
    compareByFilters,
    saveAppliedCalculations: {
      title: t('workspace.advChart.saveAppliedCalculations', {
        count: calculationCount > 0 ? `(${calculationCount})` : '',
      }),
      icon: 'calculator',
      disabled: calculationCount === 0,
      callback: createCloseFirst(menu.onDismiss)(onSaveCalculation),
    },
  };

  return (
    <ContextMenuScreenCompView
      {...menu}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.options.title'))}
      linkItems={pickMenuRows(menu.actionItems, isVeskUser ? rows : { ...rows, ...filterRows })}
    />
  );
}
