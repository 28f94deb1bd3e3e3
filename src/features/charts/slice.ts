import { createReducer } from '@reduxjs/toolkit';

import { CALCULATIONS_TABS, FORWARD_CURVE_TABS } from '@/hub/names';
import type { Calculation, FxUomConfig, FxUomInfo } from '@/records/series/types';
import { write } from '@/store/write';

import * as actions from './actions';
import { createGrid } from './gridColumns';
import type {
  ChartExportData,
  ChartLayout,
  ExportKind,
  LocalCalculation,
  UnitPickerEntry,
} from './types';

type LoadStage = 'none' | 'loading' | 'loaded' | 'failed';

export type ChartState = {
  isChartExporting: boolean;
  isHistoricalGridActive: boolean;
  exportFor?: ExportKind;
  /** The chart that exports. */
  exportingChart?: string;
  exportData: ChartExportData;
  /** The route or tab under which the chart shows. */
  activeChartVariant?: string;
  isGridLoading: boolean;
  activeLayout: ChartLayout | null;
  /** The units by their category. */
  unitConversionTypes: FxUomConfig['units'];
  unitConversionForUiFeed: UnitPickerEntry[];
  chartCurrency: string[];
  unitId: string;
  currencyCode: string;
  /** The state of the load of the currencies above. */
  currencyStage: LoadStage;
  /** The state of the load of the symbols' units and currency. */
  symbolDetailsStage: LoadStage;
  /** The symbols have different units, and none to which all of them can be converted. */
  lacksCommonUnit: boolean;
  calculationLocalData: LocalCalculation[];
  calculationApiData: Calculation[];
  numberOfCalcs: number;
  activeRouteTab: string;
  isLoading: boolean;
  hasCalculationsFailed: boolean;
  /** Replaces the symbol with which the chart was opened. */
  tempAnchorSymbol: string;
};

declare module '@/store/slices' {
  interface Slices {
    chart: ChartState;
  }
}

export const initialState: ChartState = {
  isChartExporting: false,
  isHistoricalGridActive: false,
  exportData: { forCSV: '', forGrid: { colDefs: [], data: [] } },
  isGridLoading: false,
  activeLayout: null,
  unitConversionTypes: {},
  unitConversionForUiFeed: [],
  chartCurrency: [],
  unitId: '',
  currencyCode: '',
  currencyStage: 'none',
  symbolDetailsStage: 'none',
  lacksCommonUnit: false,
  calculationLocalData: [],
  calculationApiData: [],
  numberOfCalcs: 0,
  activeRouteTab: CALCULATIONS_TABS.MYCALCULATIONS,
  isLoading: false,
  hasCalculationsFailed: false,
  tempAnchorSymbol: '',
};

export const isAdvancedVariant = ({ activeChartVariant }: ChartState) =>
  activeChartVariant !== FORWARD_CURVE_TABS.ForwardCurves;

export const getHighestNumber = (calculations: readonly LocalCalculation[]) =>
  Math.max(0, ...calculations.map(({ numberOfCalcs = 0 }) => numberOfCalcs));

const toEntry = (name: string, index: number, selectable: boolean): UnitPickerEntry => ({
  label: name,
  value: name,
  key: `${name}${index}`,
  selectable,
});

const createUnitPicker = ({ unit_conversion_types }: FxUomInfo) =>
  unit_conversion_types.flatMap(({ Category, UOM }, index) => [
    toEntry(Category, index, false),
    ...[...UOM].sort().map((unit, place) => toEntry(unit, place, true)),
  ]);

const exportEnded = {
  isChartExporting: false,
  isGridLoading: false,
  exportFor: undefined,
} satisfies Partial<ChartState>;

/**
 * What stays when a chart is opened or closed. Other screens and the widgets of a workspace use the
 * calculations too.
 */
const getLasting = ({
  calculationLocalData,
  calculationApiData,
  isLoading,
  hasCalculationsFailed,
}: ChartState) => ({ calculationLocalData, calculationApiData, isLoading, hasCalculationsFailed });

export const chartReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.startGridLoading, (state, { payload }) => {
      state.isGridLoading = payload;
    })
    .addCase(actions.startExporting, (state, { payload }): ChartState => ({
      ...state,
      isChartExporting: true,
      ...payload,
      exportData: initialState.exportData,
    }))
    .addCase(actions.csvExportCompleted, (state, { payload }): ChartState => ({
      ...state,
      ...exportEnded,
      exportData: { ...state.exportData, forCSV: payload },
    }))
    .addCase(
      actions.gridExportCompleted,
      (state, { payload: { csvData, gridData } }): ChartState => ({
        ...state,
        ...exportEnded,
        exportData: {
          forCSV: csvData,
          forGrid: createGrid(gridData.data, isAdvancedVariant(state)),
        },
        isHistoricalGridActive: true,
      }),
    )
    .addCase(actions.showChart, (state): ChartState => ({
      ...state,
      isHistoricalGridActive: false,
      exportData: initialState.exportData,
    }))
    .addCase(actions.exportFailed, (state): ChartState => ({
      ...state,
      ...exportEnded,
      exportData: initialState.exportData,
    }))
    .addCase(actions.resetExportStates, (state): ChartState => ({
      ...initialState,
      ...getLasting(state),
      chartCurrency: state.chartCurrency,
      currencyStage: state.currencyStage,
    }))

    .addCase(actions.setActiveChartVariant, (state, action): ChartState => ({
      ...initialState,
      ...getLasting(state),
      activeLayout: state.activeLayout,
      activeChartVariant: action.payload,
    }))
    .addCase(actions.setActiveLayout, (state, { payload }) => {
      state.activeLayout = payload ?? null;
    })
    .addCase(actions.setTempAnchorSymbol, (state, { payload }) => {
      state.tempAnchorSymbol = payload;
    })

    // Those that are known can be used while they are loaded again, and if that fails.
    .addCase(actions.fetchFxUomConfigDetails, (state) => {
      if (state.currencyStage !== 'loaded') state.currencyStage = 'loading';
    })
    .addCase(actions.fetchFxUomConfigDetailsSuccess, (state, { payload }) => {
      state.currencyStage = 'loaded';
      state.unitConversionTypes = payload.units;
      state.chartCurrency = payload.currency_codes;
    })
    .addCase(actions.fetchFxUomConfigDetailsFail, (state) => {
      if (state.currencyStage !== 'loaded') state.currencyStage = 'failed';
    })
    // The stored details belong to other symbols, and must not be used to convert a calculation.
    .addCase(actions.fetchFxUomSymbolDetails, (state) => {
      state.unitId = '';
      state.currencyCode = '';
      state.unitConversionForUiFeed = [];
      state.symbolDetailsStage = 'loading';
      state.lacksCommonUnit = false;
    })
    .addCase(actions.fetchFxUomSymbolDetailsFail, (state) => {
      state.symbolDetailsStage = 'failed';
    })
    .addCase(actions.fetchFxUomSymbolDetailsSuccess, (state, { payload }) => {
      state.unitId = payload.unit_id;
      state.currencyCode = payload.currency_code;
      state.unitConversionForUiFeed = createUnitPicker(payload);
      state.symbolDetailsStage = 'loaded';
      state.lacksCommonUnit = payload.lacksCommonUnit ?? false;
    })

    .addCase(actions.setCalculationData, (state, { payload }) => {
      const { calculationData, customId: widgetId, chartId } = payload;
      state.numberOfCalcs += 1;
      const own = state.calculationLocalData.filter((item) => item.widgetId === widgetId);
      const tag = widgetId ? { widgetId, numberOfCalcs: getHighestNumber(own) + 1 } : { chartId };
      // The others are in the list, unless they were saved or removed meanwhile.
      const added = calculationData.filter((item) => !item.widgetId && !item.chartId);
      state.calculationLocalData.push(...added.map((item) => ({ ...item, ...tag })));
    })
    .addCase(actions.updateRemovedSymbolCalculationData, (state, { payload }) => {
      if (state.numberOfCalcs > 0) state.numberOfCalcs -= 1;
      state.calculationLocalData = [...payload];
    })
    .addCase(actions.resetCalculationData, (state, { payload: { chartId } }) => {
      const rest = state.calculationLocalData.filter((item) => item.chartId !== chartId);
      write(state, { calculationLocalData: rest, numberOfCalcs: rest.length });
    })

    .addCase(actions.fetchCalculationDetails, (state, { payload }) => {
      if (payload?.silent) return;
      state.isLoading = true;
      state.hasCalculationsFailed = false;
    })
    .addCase(actions.fetchCalculationDetailsSuccess, (state, { payload }) => {
      state.calculationApiData = payload.results;
      state.isLoading = false;
    })
    // The calculations that are known stay in the list. A silent load may have replaced one for
    // which somebody is waiting.
    .addCase(actions.fetchCalculationDetailsFail, (state) => {
      if (state.isLoading) state.hasCalculationsFailed = true;
      state.isLoading = false;
    })
    .addCase(actions.saveCalculationDetailsSuccess, (state, { payload: { calcLocalData } }) => {
      state.calculationLocalData = state.calculationLocalData.filter(
        (item) =>
          !calcLocalData.some(
            ({ symbol, widgetId }) => symbol === item.symbol && widgetId === item.widgetId,
          ),
      );
    });
});
