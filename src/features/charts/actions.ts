import { createAction } from '@reduxjs/toolkit';

import type { OnSaveEnd } from '@/hooks/useSaveStage';
import type { Calculation, FxUomConfig, FxUomInfo } from '@/records/series/types';

import { getFrontChart } from './frontChart';
import type {
  CalculationDraft,
  ChartLayout,
  ExportKind,
  ExportRow,
  LocalCalculation,
} from './types';

export const startGridLoading = createAction<boolean>('chart/start-grid-loading');
/** Asks the chart that is in front now, even if another one is by the time of its answer. */
export const startExporting = createAction(
  'chart/start-exporting-csv',
  (exportFor: ExportKind) => ({
    payload: { exportFor, exportingChart: getFrontChart() },
  }),
);
export const csvExportCompleted = createAction<string>('chart/csv-export-completed');
export const gridExportCompleted = createAction<{
  csvData: string;
  gridData: { data: ExportRow[] };
}>('chart/grid-export-completed');
export const showChart = createAction('chart/hide-historical-grid');
export const exportFailed = createAction<Error>('chart/export-failed');
export const resetExportStates = createAction('chart/reset-export-states');

export const setActiveChartVariant = createAction<string>('chart/set-active-chart-variant');
export const setActiveLayout = createAction<ChartLayout | undefined>('chart/set-active-layout');
export const setTempAnchorSymbol = createAction<string>('chart/set-temp-anchor-symbol');

export const fetchFxUomConfigDetails = createAction('chart/fetch-fx-uom-details');
export const fetchFxUomConfigDetailsSuccess = createAction<FxUomConfig>(
  'chart/fetch-fx-uom-details-success',
);
export const fetchFxUomConfigDetailsFail = createAction<unknown>('chart/fetch-fx-uom-details-fail');

export const fetchFxUomSymbolDetails = createAction<{
  symbols: readonly string[];
  useIsIntersect?: boolean;
}>('chart/fetch-fx-uom-symbol-details');
export const fetchFxUomSymbolDetailsSuccess = createAction<
  FxUomInfo & { lacksCommonUnit?: boolean }
>('chart/fetch-fx-uom-symbol-details-success');
export const fetchFxUomSymbolDetailsFail = createAction<unknown>(
  'chart/fetch-fx-uom-symbol-details-fail',
);

export const setCalculationData = createAction<{
  /** The calculations that the chart knew when it was asked for another one, and that one. */
  calculationData: readonly LocalCalculation[];
  /** The chart that has drawn them: that of a widget, or any other. */
  customId?: string;
  chartId?: string;
}>('chart/set-calculation-data');
export const updateRemovedSymbolCalculationData = createAction<readonly LocalCalculation[]>(
  'chart/update-calculation-data',
);
/** Forgets the calculations of a chart that has been closed, or, without its id, of all widgets. */
export const resetCalculationData = createAction(
  'chart/reset-calculation-data',
  (chartId?: string) => ({ payload: { chartId } }),
);

type CalculationsLoad = {
  /** Nobody has asked for it, so it shows neither a loader nor its failure. */
  silent?: boolean;
  /** The user knows that the last one has failed. */
  isTold?: boolean;
};

export const fetchCalculationDetails = createAction<CalculationsLoad | undefined>(
  'chart/fetch-calculation-details',
);
export const fetchCalculationDetailsSuccess = createAction<{ results: Calculation[] }>(
  'chart/fetch-calculation-details-success',
);
export const fetchCalculationDetailsFail = createAction<unknown>(
  'chart/fetch-calculation-details-fail',
);

export const saveCalculationDetails = createAction<{
  data: readonly CalculationDraft[];
  /** An earlier attempt has failed, but may have saved some of them. */
  isRepeated?: boolean;
  onEnd?: OnSaveEnd;
}>('chart/save-calculation-data');
export const saveCalculationDetailsSuccess = createAction<{
  /** One answer for each item, in their order. */
  savedResult: readonly { ShortKey: string }[];
  calcLocalData: readonly CalculationDraft[];
}>('chart/save-calculation-data-success');
export const saveCalculationDetailsFail = createAction<unknown>('chart/save-calculation-data-fail');
