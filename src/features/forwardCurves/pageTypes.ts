import type {
  ChartingEvent,
  ChartingFunctions,
  ChartingInit,
} from '@/features/charts/chartingPageTypes';

export type ForwardCurveChartInit = ChartingInit & { chartClientId: string };

/** A key is a curve's code for its latest assessment, or "ABC_3/07/2025" for that of a day. */
export type ForwardCurveFunctions = ChartingFunctions & {
  init: (payload: ForwardCurveChartInit) => void;
  /** Plots what the search has just reported: it names its day already. */
  symbolDate: () => void;
  /** Begins the chart anew with this curve. */
  setAnchoreSymbol: (key: string) => void;
};

export type ContractSymbol = { curveCode: string; description: string };

export type CurvePageEvent =
  | ChartingEvent
  | { type: 'showTickerContext'; data: { contractSymbol: ContractSymbol } }
  /** Whether the curve that is reported next is to be compared. */
  | { type: 'changeIsSeriesSymbolRequest'; data: boolean }
  | { type: 'onSymbolSearch'; symbol: string };
