import { exludedAnalyticsFilters } from '@/features/analytics/constants';
import { getOwn } from '@/utils/getOwn';
import { isRecord } from '@/utils/shape';

import { readOptionValues } from '../filters/savedValues';

/** The chart types for each kind of data set. */
export const chartTypeOptions: readonly {
  chartType: string;
  value: 'line' | 'column' | 'bar';
  stacking?: 'normal';
}[] = [
  { chartType: 'Line', value: 'line' },
  { chartType: 'Column', value: 'column' },
  { chartType: 'Stacked', value: 'column', stacking: 'normal' },
  { chartType: 'Stacked Bar', value: 'bar', stacking: 'normal' },
];

const dateColumns = {
  'capacity events': 'eventBeginDate',
  outages: 'endDate',
  'lng cargo trips': 'dateValue',
};

/** The column by which the records of a provider without time series are limited to a period. */
export const getNonTimeSeriesDateFilterColumnNames = (provider: string) =>
  getOwn(dateColumns, provider.toLowerCase());

/** A data set of a widget: its filters by name, and which of them are facets. */
type DataSet = Readonly<Record<string, unknown>> & { facetFields?: readonly { Name?: string }[] };

const getValues = (entry: unknown) => (isRecord(entry) ? readOptionValues(entry.value) : []);

/** A condition for each facet of which some values are chosen, each with its "and". */
export function getFacetClauses(dataSet: DataSet): string {
  const facets = (dataSet.facetFields ?? []).map(({ Name }) => Name);

  const clauses = Object.values(dataSet).flatMap((entry) => {
    const name = isRecord(entry) && !entry.isAll && facets.find((facet) => facet === entry.name);
    const values = getValues(entry);
    if (!name || exludedAnalyticsFilters.includes(name) || values.length === 0) return [];
    return ` and ${name} IN ("${values.join('","')}")`;
  });
  return clauses.join('');
}

/** The query for the series of a data set, with blanks as the service has always got them. */
export function getTimeSeriesDataQuery(dataSet: DataSet): string {
  const [sector] = getValues(dataSet.Sector);
  const [dataType = ''] = getValues(dataSet.DataType);
  const [provider] = getValues(dataSet.Provider);
  const source = provider ? `provider: "${provider}"` : `datatype: "${dataType}"`;
  return `${source} ${sector ? ` and sector: "${sector}"` : ''}${getFacetClauses(dataSet)}`;
}
