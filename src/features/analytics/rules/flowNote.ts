import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';

import { FILTER_VARIABLES } from '../templateConstants';
import type { DataSeries, SearchRow } from '../types';
import { formatDate } from './formats';
import { describeFlows } from './series';
import { isNetImportsView } from './tradeFlows';

type Flows = {
  rows: readonly SearchRow[];
  values: readonly DataSeries[];
  /** The name of the view; without one, the first is meant. */
  view: string | undefined;
  frequency: string | undefined;
};

/**
 * The products and the unit of trade flows, and over which months or years their figures have been
 * added up, unless each is that of a single one.
 */
export function getFlowNote({ rows, values, view, frequency }: Flows): string {
  const flows = describeFlows(rows);
  if (isNetImportsView(view)) return flows;

  const dates = [...new Set(values.flatMap(({ data }) => data.map(({ date }) => date)))].sort();
  if (dates.length < 2) return flows;
  const pattern =
    frequency === FILTER_VARIABLES.SHORT_TERM
      ? AppConstants.DATE_MONTH_FORMAT
      : AppConstants.YEAR_FORMAT;
  const ends = [dates[0], dates.at(-1)].map((date) => formatDate(date, pattern));
  const sum = t('workspace.analyticData.sum', { years: ends.join('–') });
  return [flows, sum].filter(Boolean).join(', ');
}
