import { useSelector } from 'react-redux';

import { FilterButton } from '@/components/buttons/FilterButton';
import {
  formatHeardsFiltersToAPIPayload,
  type HeardsFilterPayload,
} from '@/features/workspace/filters/heardsPayload';
import { periods } from '@/features/workspace/periods';
import { Overlays, WORKSPACE_FILTERS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPreferences } from '@/store/user/getPreferences';

import { isFiltered, oneDay } from '../savedFilters';
import type { Heards } from '../useHeards';

type HeardsFilterButtonProps = Pick<Heards, 'heardsFilters'> & {
  /** For the usage event. */
  widgetMainTitle?: string;
  /**
   * Called with the filters in the form in which they are saved, and with those that the sheet has
   * shown.
   */
  onFilterApplied: (payload: HeardsFilterPayload, shown: HeardsFilterPayload) => void;
};

const { Period, KeyPage, Keyword } = WORKSPACE_FILTERS;
const commonRows = [Period, KeyPage, Keyword];

/** Opens the filter sheet of a list of heards. */
export function HeardsFilterButton({
  heardsFilters,
  widgetMainTitle,
  onFilterApplied,
}: HeardsFilterButtonProps) {
  const preferences = useSelector(getPreferences);
  const { facets, defaultAppliedFilters: chosen } = heardsFilters;

  const openFilters = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WorkspaceFilter,
      params: {
        facets,
        filters: chosen.filters,
        facetFilterValues: chosen.facets,
        defaultValues: { period: periods },
        withFilters: commonRows,
        withHierarchy: true,
        defaultTimePeriod: periods,
        defaultPeriodOnReset: oneDay,
        widgetMainTitle,
        onApplyFilters: (value, opening) =>
          onFilterApplied(
            formatHeardsFiltersToAPIPayload(value, preferences),
            formatHeardsFiltersToAPIPayload(opening, preferences),
          ),
      },
    });

  return (
    <FilterButton
      isActive={isFiltered(chosen)}
      // The sheet keeps the rows that it opens with, so they have to be loaded first.
      isLoading={!heardsFilters.isSettled}
      onPress={openFilters}
      testId="heards-filter-button"
    />
  );
}
