import { useRef } from 'react';
import { useStore } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { openFrom } from '@/hub/place';
import { t } from '@/i18n/t';
import { jsonToCsv } from '@/services/files/jsonToCsv';
import { withNotice } from '@/services/http/withNotice';
import { trackDownloadErrorAnalyticsUsage } from '@/services/usage/downloadEvents';

import { csvExportCompleted, exportFailed, gridExportCompleted } from './actions';
import { saveChartData, saveChartPicture, saveChartState, trackChartDownload } from './chartFiles';
import type { ChartingEvent } from './chartingPageTypes';
import { showGiftedNotice, showMessage } from './pageNotices';
import {
  type ChartRoot,
  getCSVExportData,
  getExportFor,
  getIsHistoricalGridActive,
} from './selectors';
import { CURVES_LOCATION } from './symbolUsage';
import type { ExportRow } from './types';
import { useLayoutEvents } from './useLayoutEvents';

/** Where usage events say that an export was made, or failed. */
const locations = {
  history: { exported: 'Advanced Charting Chart', failed: 'Advanced Charting' },
  curves: { exported: CURVES_LOCATION, failed: 'Forward Curves Charting' },
};

type Host = {
  /** The content of its page. */
  kind: keyof typeof locations;
  /** It is a tab of the forward curves. */
  isFromForwardCurve: boolean;
  /** A widget shows its grid itself. */
  fromWs?: boolean;
};

/** Rows of contracts have no time, so their order stays. */
function newestFirst({ Timestamp: one }: ExportRow, { Timestamp: other }: ExportRow) {
  if (typeof one !== 'string' || typeof other !== 'string' || one === other) return 0;
  return one < other ? 1 : -1;
}

const sortRows = (rows: readonly ExportRow[]) => [...rows].sort(newestFirst);

/**
 * Handles the common events of all charting pages: those for files, layouts and symbols without
 * access.
 */
export function useChartingEvents({ kind, isFromForwardCurve, fromWs }: Host) {
  const store = useStore<ChartRoot>();
  const { dispatch } = store;
  const layouts = useLayoutEvents(kind === 'curves');

  /** What the grid got from this chart. */
  const shown = useRef<string>(undefined);
  function fillGrid(rows: ExportRow[]) {
    shown.current = jsonToCsv(rows);
    dispatch(gridExportCompleted({ csvData: shown.current, gridData: { data: rows } }));
  }

  function openGrid(rows: ExportRow[]) {
    fillGrid(rows);
    NavigationService.navigate(
      isFromForwardCurve
        ? MAIN_ROUTES.HistoricalData_ForwardCurve
        : MAIN_ROUTES.HistoricalData_AdvanceCharting,
    );
  }

  function exportRows({
    rowData: { data, widget },
    requests: { forCSV, forGrid } = {},
  }: Extract<ChartingEvent, { type: 'onExportCSV' }>) {
    const rows = sortRows(data);
    const csvData = jsonToCsv(rows);
    if (getExportFor(store.getState())) dispatch(csvExportCompleted(csvData));
    if (forCSV) void saveChartData(csvData);
    if (forGrid && fromWs) fillGrid(rows);
    else if (forGrid) openFrom(forGrid, t('common.historicalData'), () => openGrid(rows));
    trackChartDownload(widget, locations[kind].exported);
  }

  function renewGrid(data: ExportRow[]) {
    const state = store.getState();
    const isOwn = getCSVExportData(state) === shown.current;
    if (getIsHistoricalGridActive(state) && isOwn) fillGrid(sortRows(data));
  }

  return async (event: ChartingEvent) => {
    switch (event.type) {
      case 'onAddGiftedSymbol':
        showGiftedNotice(event.symbol);
        break;
      case 'onAddSymbol':
        if (event.isGifted) showGiftedNotice(event.symbol);
        break;
      case 'onChartExport':
        void saveChartState(event.data);
        break;
      case 'onExportCSV':
        exportRows(event);
        break;
      case 'onRowsChanged':
        renewGrid(event.data);
        break;
      case 'onExportFailed':
        // The page says why, which tells more than the usual notice.
        dispatch(exportFailed(withNotice(event.data, false)));
        showMessage(event.data);
        void trackDownloadErrorAnalyticsUsage(AppConstants.FILE_DOWNLOAD_ERROR, {
          location: locations[kind].failed,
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
    }
  };
}
