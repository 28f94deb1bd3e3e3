import { dequal } from 'dequal';
import type { ComponentType } from 'react';

import { FilterStackSheet } from '@/components/filters/FilterStackSheet';
import type { FilterValues, Template } from '@/features/analytics/types';
import { ANALYTICS_FILTERS, type Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

import { ANALYTICS_FILTER_ITEMS, type FilterKind, getFilterTitle } from '../filterItems';
import { CommonFilter } from './CommonFilter';
import { FilterCalendar } from './FilterCalendar';
import { FilterFrequency } from './FilterFrequency';
import { FilterPeriod } from './FilterPeriod';
import { FilterRoot } from './FilterRoot';

type AnalyticsFilterParams = {
  template: Template;
  /** The ids of the rows, in order. */
  withFilters: readonly string[];
  onApplyFilters: (values: FilterValues) => void;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AnalyticsFilter]: AnalyticsFilterParams;
  }
}

const screens: Record<FilterKind, ComponentType> = {
  multiple: CommonFilter,
  single: FilterFrequency,
  period: FilterPeriod,
  calendar: FilterCalendar,
};

/** The filters of one template, which are applied with the button. */
export function AnalyticsFilter({
  template,
  withFilters,
  ...sheet
}: AnalyticsFilterParams & OverlayProps) {
  return (
    <FilterStackSheet<FilterValues>
      {...sheet}
      getScreens={(Stack, onChange) => (
        <>
          <Stack.Screen name={ANALYTICS_FILTERS.Root} options={{ headerShown: false }}>
            {() => (
              <FilterRoot
                onChange={(initial, local) => onChange(dequal(initial, local) ? null : local)}
                template={template}
                withFilters={withFilters}
              />
            )}
          </Stack.Screen>
          {ANALYTICS_FILTER_ITEMS.map((item) => (
            <Stack.Screen
              key={item.id}
              component={screens[item.kind]}
              name={item.id}
              options={{ title: getFilterTitle(item, template.dataType) }}
            />
          ))}
        </>
      )}
      id="analytics-template-filters"
      isAutoApplyEnabled={false}
    />
  );
}
