import { AppConstants } from '@/constants/appConstants';

import { CheckboxFilterList } from '../CheckboxFilterList';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';

/** The kinds of reports that a list holds. */
export function FilterReportType() {
  const { defaultValue, ...params } = useFilterParams<FilterScreenParams<readonly string[]>>();
  const types = defaultValue?.length ? defaultValue : AppConstants.DEFAULT_REPORT_TYPES;

  return <CheckboxFilterList {...params} items={types.map((Name) => ({ Name }))} />;
}
