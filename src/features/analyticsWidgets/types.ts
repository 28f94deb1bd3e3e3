import type { FormattedFacetData } from '@/features/analytics/filterItems';
import type { ANALYTICS_TYPE } from '@/features/workspace/constants';
import type {
  Calculation,
  NonTimeSeriesDataSet,
  SeriesRow,
  SeriesValues,
} from '@/records/series/types';

export type WidgetKind = 'analyticsData' | 'analyticsChart';

/** One data set of a widget: what was chosen in the picker, or a group of saved calculations. */
export type DatasetFilter = FormattedFacetData;

export type ConversionOption = {
  /** The id of the data set. */
  dataset: string;
  targetCurrency?: string;
  targetUOM?: string;
  aggregateFrequency?: string;
  aggregateFunction?: string;
  aggregateView?: string;
  /** An empty text once the field was cleared. */
  decimalPlaces?: number | string;
  searchQuery?: string;
};

export type ColumnField = {
  field: string;
  hide: boolean;
  rowGroup?: boolean;
  rowGroupIndex?: number | null;
};

/** The columns of a data set as the user left them, in their order. */
export type ColumnSetting = { dataset: string; provider?: string; columnField: ColumnField[] };

/** A series as it was last drawn. Other clients know it by its name alone. */
export type SeriesView = { name: string; key?: string; color?: string; visible: boolean };

/** What both widgets keep in their tab. */
export type AnalyticsWidgetData = {
  filters: DatasetFilter[];
  options: ConversionOption[];
  columnsSettings: readonly ColumnSetting[];
  chartDataView: SeriesView[];
};

/** Saves what differs between the changed members and the same ones as they were shown. */
export type SaveData = (
  changed: Partial<AnalyticsWidgetData>,
  shown: Partial<AnalyticsWidgetData>,
) => void;

/**
 * The descriptions of some series, and the values of all pages. The values of a series can be
 * spread over several.
 */
export type LoadedSeries<Row = SeriesRow> = { rows: Row[]; entries: SeriesValues[] };

export type LoadedDataSet =
  | ({ type: 'timeSeries' } & LoadedSeries)
  | ({ type: typeof ANALYTICS_TYPE.myCalculations } & LoadedSeries<Calculation>)
  | { type: typeof ANALYTICS_TYPE.cumulativeChart; xAxis: LoadedSeries; yAxis: LoadedSeries }
  | { type: 'nonTimeSeries'; config: NonTimeSeriesDataSet; records: Record<string, unknown>[] };

/** If not fatal, there is too much to load, and trying again would not help. */
export type DataSetError = {
  type: 'error';
  isFatal: boolean;
  isRefused?: boolean;
  /** Its filter names more than can be asked for. */
  hasTooManyNames?: boolean;
};

export type DataSetResult = LoadedDataSet | DataSetError;
