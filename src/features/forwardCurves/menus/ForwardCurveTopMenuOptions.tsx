import { useSelector } from 'react-redux';

import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import { pickMenuRows } from '@/components/menus/menuRows';
import { renderMenuTitle } from '@/components/menus/renderMenuTitle';
import { configService } from '@/config/configService';
import { type ChartMenuProps, createChartMenuRows } from '@/features/charts/menus/chartMenuRows';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

type ForwardCurveTopMenuOptionsProps = ChartMenuProps & {
  showChartOrGridLabel: 'showCurveData' | 'showHistoricalData' | 'showChart';
};

/** The menu in the header of the curves and of their contracts. */
export function ForwardCurveTopMenuOptions({
  showChartOrGridLabel,
  ...menu
}: ForwardCurveTopMenuOptionsProps) {
  const { hasAnalyticsDatasetAccess, hasWatchListAccess } = useSelector(getUserFlags);
  const canCompare = configService.featureFlags.getValue(
    'fflag_tavrin_mobile_forward_curve_compare',
  );
  const rows = createChartMenuRows(
    menu,
    'forwardCurve',
    `contextMenuOptions.forwardCurve.${showChartOrGridLabel}`,
  );

  return (
    <ContextMenuScreenCompView
      {...menu}
      contentRender={() => renderMenuTitle(t('contextMenuOptions.options.title'))}
      linkItems={pickMenuRows(menu.actionItems, {
        ...rows,
        addToWatchlist: hasWatchListAccess ? rows.addToWatchlist : undefined,
        searchByFilters: hasAnalyticsDatasetAccess ? rows.searchByFilters : undefined,
        compareByFilters: canCompare ? rows.compareByFilters : undefined,
      })}
    />
  );
}
