/*
 * Puts the filter screens of a widget into one stacked sheet and passes the result on. The root
 * screen reports the opening and the committed values, `getPending` reduces them to a change or
 * null, and the sheet hands a change to `apply` when the user confirms it. The widget then
 * receives the new value together with the opening one.
 */
import { dequal } from 'dequal';

import { FilterStackSheet } from '@/components/filters/FilterStackSheet';
import { FilterFacet } from '@/components/filters/screens/FilterFacet';
import { type Overlays, WORKSPACE_FILTERS } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { trackWidgetFilterUsage } from '@/services/usage/filterEvents';
import { sanitizeFilters } from '@/utils/sanitizeFilters';

import { FilterPeriod } from '../components/FilterPeriod';
import type { WorkspaceFilterParams, WorkspaceFilterValue } from '../types';
import { FilterKeyPage } from './FilterKeyPage';
import { FilterMarketActivity } from './FilterMarketActivity';
import { FilterRoot } from './FilterRoot';

/**
 * Merges the parameters of this overlay into the shared interface, so that its name is tied to
 * their type.
 */
declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceFilter]: WorkspaceFilterParams;
  }
}

/** The change to apply. An entry that filters nothing counts as missing. */
function getPending(opening: WorkspaceFilterValue, { filters, facets }: WorkspaceFilterValue) {
  // Both sides are sanitized before they are compared, so `{ datePicker: '' }` equals `{}` and
  // does not count as a change.
  const isSame =
    dequal(sanitizeFilters(filters), sanitizeFilters(opening.filters)) &&
    dequal(sanitizeFilters(facets), sanitizeFilters(opening.facets));
  // Null leaves "Apply" disabled. The facets are returned sanitized, but the filters as they were
  // committed.
  return isSame ? null : { filters, facets: sanitizeFilters(facets) };
}

/** The filter sheet of a widget. Changes are only applied with "Apply", on tablets too. */
export function WorkspaceFilter({
  visible,
  onDismiss,
  multiOverlay,
  defaultTimePeriod,
  defaultFiveYears,
  widgetMainTitle,
  onApplyFilters,
  ...root
}: WorkspaceFilterParams & OverlayProps) {
  const apply = (value: WorkspaceFilterValue) => {
    // The opening facets are sanitized like those of the new value, so that a widget can compare
    // the two.
    const { filters, facetFilterValues = {} } = root;
    onApplyFilters(value, { filters, facets: sanitizeFilters(facetFilterValues) });
    // Usage is logged after the values were handed over, and nothing waits for it.
    if (widgetMainTitle) void trackWidgetFilterUsage(widgetMainTitle);
  };

  // The root is rendered by a function, so it gets the current props with each render. The facet
  // and period screens take theirs as initial route parameters instead.
  return (
    <FilterStackSheet<WorkspaceFilterValue>
      getScreens={(Stack, onChange, onSetIsClear) => (
        <>
          <Stack.Screen name={WORKSPACE_FILTERS.Root}>
            {() => (
              <FilterRoot
                {...root}
                onChange={(opening, committed) => onChange(getPending(opening, committed))}
              />
            )}
          </Stack.Screen>
          <Stack.Screen
            component={FilterFacet}
            initialParams={{ onSetIsClear }}
            name={WORKSPACE_FILTERS.Facets}
          />
          <Stack.Screen
            component={FilterPeriod}
            initialParams={{ defaultTimePeriod, defaultFiveYears }}
            name={WORKSPACE_FILTERS.Period}
            options={{ title: t('workspace.filters.period.title') }}
          />
          <Stack.Screen
            component={FilterKeyPage}
            name={WORKSPACE_FILTERS.KeyPage}
            options={{ title: t('workspace.filters.keyPage.title') }}
          />
          <Stack.Screen
            component={FilterMarketActivity}
            name={WORKSPACE_FILTERS.MarketActivity}
            options={{ title: t('moc.filter.market.searchPlaceholder') }}
          />
        </>
      )}
      id="workspace-filters"
      isAutoApplyEnabled={false}
      multiOverlay={multiOverlay}
      onApplyFilters={apply}
      onDismiss={onDismiss}
      visible={visible}
    />
  );
}
