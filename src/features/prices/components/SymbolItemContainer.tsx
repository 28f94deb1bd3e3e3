import { useEffect } from 'react';

import { AppConstants } from '@/constants/appConstants';
import { useLoadChartData } from '@/features/charts/useLoadChartData';
import { PhoneInNarrowRoom } from '@/hooks/context/PhoneInNarrowRoom';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { SymbolsViewMode } from '@/store/settings/settingsKeys';

import { SymbolItem, type SymbolItemProps } from './SymbolItem';

export type SymbolItemContainerProps = Omit<SymbolItemProps, 'itemViewStyle' | 'chartData'> & {
  forceViewMode?: SymbolsViewMode;
};

const {
  MONTH_AMOUNT_FOR_DIAGRAM_DEFAULT: SHORT_HISTORY,
  MONTH_AMOUNT_FOR_DIAGRAM_CHART_VIEW_TABLET: LONG_HISTORY,
} = AppConstants;

function ItemWithHistory({
  forceViewMode = 'default',
  item,
  viewConfig,
  ...rest
}: SymbolItemContainerProps) {
  const { isTablet } = useTabletContext();
  const { loadChartData, chartData } = useLoadChartData(item);

  const drawsChart = forceViewMode !== 'default' || isTablet;
  const needsChart = drawsChart && (viewConfig?.showChart ?? true);
  const months = forceViewMode === 'chart' && isTablet ? LONG_HISTORY : SHORT_HISTORY;
  useEffect(() => {
    if (needsChart) void loadChartData(months);
  }, [needsChart, months, loadChartData]);

  return (
    <SymbolItem
      {...rest}
      chartData={drawsChart ? chartData : undefined}
      item={item}
      itemViewStyle={forceViewMode}
      viewConfig={viewConfig}
    />
  );
}

/** The row of a price, with the history that its layout needs. */
export function SymbolItemContainer(props: SymbolItemContainerProps) {
  const { forceViewMode = 'default' } = props;
  if (forceViewMode === 'table') return null;
  // The row of a list fits into narrow rooms by itself.
  if (forceViewMode === 'default') return <ItemWithHistory {...props} />;
  return (
    <PhoneInNarrowRoom>
      <ItemWithHistory {...props} />
    </PhoneInNarrowRoom>
  );
}
