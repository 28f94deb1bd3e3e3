import { useStore } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { calculationType } from '@/features/calculations/constants';
import * as chart from '@/features/charts/actions';
import {
  saveChartData,
  saveChartPicture,
  saveChartState,
  trackChartDownload,
} from '@/features/charts/chartFiles';
import { showExportFailure, showGiftedNotice } from '@/features/charts/pageNotices';
import { type ChartRoot, getCalculationLocalData, getExportFor } from '@/features/charts/selectors';
import type { ExportRow, LocalCalculation } from '@/features/charts/types';
import { useLayoutEvents } from '@/features/charts/useLayoutEvents';
import { FocusTopics } from '@/hub/FocusTopics';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { jsonToCsv } from '@/services/files/jsonToCsv';
import { trackDownloadErrorAnalyticsUsage } from '@/services/usage/downloadEvents';
import { BottomOffset } from '@/theme/metrics';

import type { ChartPageEvent } from './pageTypes';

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

function newestFirst({ Timestamp: one }: ExportRow, { Timestamp: other }: ExportRow) {
  if (typeof one !== 'string' || typeof other !== 'string' || one === other) return 0;
  return one < other ? 1 : -1;
}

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

/** Handles the events of the charting page that concern the user's data, and then hands them on. */
export function useChartEvents({
  fromWs,
  isMiniView,
  isChartVisible,
  isFromForwardCurve,
  customId,
  onEvent,
}: Host) {
  const store = useStore<ChartRoot>();
  const { dispatch } = store;
  const layouts = useLayoutEvents();
  const getLocal = () => getCalculationLocalData(store.getState());
  const isOfOtherWidget = ({ widgetId }: LocalCalculation) =>
    Boolean(customId) && widgetId !== customId;

  function exportRows({ data, widget }: { data: ExportRow[]; widget?: unknown }) {
    const rows = [...data].sort(newestFirst);
    const csvData = jsonToCsv(rows);
    const exportFor = getExportFor(store.getState());
    if (exportFor === 'forGrid') {
      dispatch(chart.gridExportCompleted({ csvData, gridData: { data: rows } }));
      const route = isFromForwardCurve
        ? MAIN_ROUTES.HistoricalData_ForwardCurve
        : MAIN_ROUTES.HistoricalData_AdvanceCharting;
      if (!fromWs) NavigationService.navigate(route, { isFromForwardCurve });
    } else {
      if (exportFor) dispatch(chart.csvExportCompleted(csvData));
      void saveChartData(csvData);
    }
    trackChartDownload(widget, 'Advanced Charting Chart');
  }

  function followCalculations(event: ChartPageEvent) {
    if (event.type === 'onRemoveSymbol') {
      const [key] = event.symbol.split('::', 1);
      const rest = getLocal().filter((item) => item.value !== key || isOfOtherWidget(item));
      // Most series that leave are no calculations.
      if (rest.length < getLocal().length) dispatch(chart.updateRemovedSymbolCalculationData(rest));
    }
    if (event.type === 'onCalcUpdate') {
      const newest = event.data.at(-1);
      if (newest?.type === calculationType.search)
        dispatch(chart.setTempAnchorSymbol(newest.symbol));
      dispatch(chart.setCalculationData({ calculationData: event.data, customId }));
      showApplied();
    }
    if (event.type === 'onCalcError') {
      const own = event.data.filter((item) => !isOfOtherWidget(item));
      dispatch(chart.revertCalculationData([...own, ...getLocal().filter(isOfOtherWidget)]));
      NavigationService.getNotificationManager()?.show({
        message: t('calculation.errorPlotCalculation'),
        bottom: BottomOffset.medium,
      });
    }
  }

  return async (event: ChartPageEvent) => {
    if (fromWs && !isChartVisible && exportEvents.includes(event.type)) return;
    switch (event.type) {
      case 'onAddToWatchlist':
        Observable.notify(FocusTopics.ADD_TO_WL_ADV_CHART, event.data?.symbol ?? '');
        break;
      case 'onAddGiftedSymbol':
        showGiftedNotice(event.symbol);
        break;
      case 'onAddSymbol':
        if (event.isGifted) showGiftedNotice(event.symbol);
        break;
      case 'onChartExport':
        void saveChartState(event.data);
        return;
      case 'onExportCSV':
        exportRows(event.rowData);
        break;
      case 'onExportFailed':
        dispatch(chart.exportFailed());
        showExportFailure(event.data);
        void trackDownloadErrorAnalyticsUsage(AppConstants.FILE_DOWNLOAD_ERROR, {
          location: 'Advanced Charting',
        });
        break;
      case 'onImageExport':
        void saveChartPicture(event.data);
        break;
      case 'onLoadChart':
        await layouts.onLoadChart(event.chartId);
        break;
      case 'onRemoveChart':
        layouts.onRemoveChart(event.id);
        break;
      case 'onUpdateLayout':
        layouts.onUpdateLayout(event.id, event.configData.configKey.name);
        break;
      default:
        if (!isMiniView) followCalculations(event);
    }
    onEvent?.(event);
  };
}
