import { useEffect, useId } from 'react';
import { useStore } from 'react-redux';

import * as chart from '@/features/charts/actions';
import { isChartingEvent } from '@/features/charts/chartingEvents';
import { type ChartRoot, getCalculationLocalData } from '@/features/charts/selectors';
import type { LocalCalculation } from '@/features/charts/types';
import { useChartingEvents } from '@/features/charts/useChartingEvents';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { BottomOffset } from '@/theme/metrics';

import type { ChartPageEvent } from './pageTypes';
import { useAddPlotted } from './useAddPlotted';

type Host = {
  fromWs?: boolean;
  isMiniView?: boolean;
  isChartVisible?: boolean;
  isFromForwardCurve: boolean;
  /** The id of its widget. */
  customId?: string;
  onEvent?: (event: ChartPageEvent) => void;
};

const exportEvents: readonly string[] = ['onChartExport', 'onExportCSV', 'onImageExport'];

function showApplied() {
  const notices = NavigationService.getNotificationManager();
  const openSheet = () => {
    notices?.hide();
    NavigationService.getOverlayManager()?.show({ id: Overlays.SaveCalculations });
  };
  notices?.show({
    type: 'secondary',
    message: t('calculation.applyPlotCalculation'),
    actions: [{ title: t('calculation.saveCalculation'), onPress: openSheet }],
  });
}

/** Handles the events of the charting page that change the user's data, and passes all on. */
export function useChartEvents({
  fromWs,
  isMiniView,
  isChartVisible = true,
  isFromForwardCurve,
  customId,
  onEvent,
}: Host) {
  const store = useStore<ChartRoot>();
  const { dispatch } = store;
  const handleCommon = useChartingEvents({ kind: 'history', isFromForwardCurve, fromWs });
  const addToWatchlist = useAddPlotted();
  const getLocal = () => getCalculationLocalData(store.getState());
  const chartId = useId();
  const isOwn = (item: LocalCalculation) =>
    customId ? item.widgetId === customId : item.chartId === chartId;

  // A widget keeps them until its workspace is left.
  useEffect(() => () => void dispatch(chart.resetCalculationData(chartId)), [dispatch, chartId]);

  function followCalculations(event: ChartPageEvent) {
    if (event.type === 'onRemoveSymbol') {
      const [key] = event.symbol.split('::', 1);
      const rest = getLocal().filter((item) => item.value !== key || !isOwn(item));
      // Most removed series are not calculations.
      if (rest.length < getLocal().length) dispatch(chart.updateRemovedSymbolCalculationData(rest));
    }
    if (event.type === 'onCalcUpdate') {
      dispatch(chart.setCalculationData({ calculationData: event.data, customId, chartId }));
      showApplied();
    }
    if (event.type === 'onCalcError') {
      NavigationService.getNotificationManager()?.show({
        message: t('calculation.errorPlotCalculation'),
        bottom: BottomOffset.medium,
      });
    }
  }

  return async (event: ChartPageEvent) => {
    if (fromWs && !isChartVisible && exportEvents.includes(event.type)) return;
    if (event.type === 'onAddToWatchlist' && event.data?.symbol)
      addToWatchlist({ Symbol: event.data.symbol });
    if (!isMiniView) followCalculations(event);
    // A card shows no notices, and does not set the active layout.
    if (!isMiniView && isChartingEvent(event)) await handleCommon(event);
    if (event.type !== 'onChartExport') onEvent?.(event);
  };
}
