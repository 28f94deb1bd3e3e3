import { FilterButton } from '@/components/buttons/FilterButton';

import { isCalculations } from '../datasets';
import type { DatasetFilter } from '../types';

/** The floating button for the filters of a data set; calculations have none. */
export function DatasetFilterButton({
  filter,
  onPress,
}: {
  filter: DatasetFilter;
  onPress: () => void;
}) {
  if (isCalculations(filter)) return null;
  return <FilterButton onPress={onPress} size={35} testId="analytics-data-filter-button" />;
}
