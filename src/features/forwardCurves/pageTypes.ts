import type {
  ChartingEvent,
  ChartingFunctions,
  ChartingInit,
} from '@/features/charts/chartingPageTypes';

export type ForwardCurveChartInit = ChartingInit & { chartClientId: string };

/** A key is a curve's code for its latest assessment, or "ABC_3/07/2025" for that of a day. */
export type ForwardCurveFunctions = ChartingFunctions & {
  init: (payload: ForwardCurveChartInit) => void;
  /** Plots the key that the search has just sent; it contains the day already. */
  symbolDate: () => void;
  /** Restarts the chart with this curve. */
  setAnchoreSymbol: (key: string) => void;
};

export type ContractSymbol = { curveCode: string; description: string };

export type CurvePageEvent =
  | ChartingEvent
  | { type: 'showTickerContext'; data: { contractSymbol: ContractSymbol } }
  /** Whether the next curve that is sent is for comparison. */
  | { type: 'changeIsSeriesSymbolRequest'; data: boolean }
  | { type: 'onSymbolSearch'; symbol: string; name?: string };
