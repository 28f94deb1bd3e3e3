import type { Place } from '@/hub/place';

/** The summary of a saved layout. */
export type ChartLayout = {
  id: string;
  name: string;
  symbol: string;
  resolution: string;
  /** Seconds since 1970 of the last change. */
  timestamp: number;
  isPublic: boolean;
  /** The layout belongs to the chart of a workspace, and can be opened only there. */
  isOfWidget: boolean;
};

/** The data with which the service saves a calculation. */
export type CalculationDraft = {
  /** Its name. */
  value: string;
  /** The keys of its operands, joined by commas. */
  symbols: string;
  currency?: string;
  uom?: string;
  aggregate: string;
  shiftBy: string;
  operandsType?: string;
  /** The key of its series, if a chart shows it already. */
  symbol?: string;
  /** The chart that shows it: that of a widget, or any other. */
  widgetId?: string;
  chartId?: string;
};

/** A calculation that a chart shows and that is not saved yet. Its `value` is its key, too. */
export type LocalCalculation = CalculationDraft & {
  type: string;
  symbol: string;
  numberOfCalcs?: number;
};

export type SavedCurve = CalculationDraft & { shortKey: string };

/** The request of the calculation editor to plot a calculation. */
export type CalculationRequest = {
  modal: string;
  currencyConversion: string;
  uomConversion: string;
  shiftBy: string;
  aggregation: string;
  symbols: string;
  numberOfCalcs: number;
  customCalcs: readonly LocalCalculation[];
  OperandsType?: string;
};

export type UnitPickerEntry = { label: string; value: string; key: string; selectable: boolean };

export type ExportKind = 'forCSV' | 'forGrid';

/** What a chart's figures are asked for, and where the user was then. */
export type ExportRequests = Partial<Record<ExportKind, Place>>;

/** A point in time or a contract, with a member "KEY|Description : part" for each value. */
export type ExportRow = Record<string, unknown>;

export type ExportColumn = {
  field?: string;
  orginalName?: string;
  headerName: string;
  namesRows?: boolean;
  sort?: 'asc' | 'desc';
  lockPosition?: boolean;
  resizable?: boolean;
  marryChildren?: boolean;
  children?: ExportColumn[];
  hide?: boolean;
  width?: number;
  type?: 'rightAligned';
  decimals?: number;
};

export type ChartExportData = {
  forCSV: string;
  forGrid: { colDefs: ExportColumn[]; data: ExportRow[] };
};
