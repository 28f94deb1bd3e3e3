/*
 * Puts the filter screens into a bottom sheet with a stack of their own. The root screen edits the
 * filter and opens the other two, which send their choices back through callbacks in their params.
 * Applying on the root screen runs through this component, which informs the opener and then
 * closes the sheet.
 */
import { createStackNavigator } from '@react-navigation/stack';

import { guardScreen } from '@/components/screen/guardScreen';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { getSheetStackOptions, SheetNavigation } from '@/components/sheets/SheetNavigation';
import { FilterPeriod } from '@/features/workspace/filters/components/FilterPeriod';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import { type Overlays, WORKSPACE_FILTERS } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

import type { FilterList } from '../filterList';
import { FilterSHeardsMarket } from './FilterSHeardsMarket';
import { StructuredHeardsFilterRoot } from './StructuredHeardsFilterRoot';

type StructuredHeardsFilterParams = {
  /** None before a market was chosen. */
  activeFilter?: FilterList;
  /**
   * Gets the complete list of entries, including those that were not changed.
   */
  onApplyFilters: (filters: FilterList) => void;
};

/**
 * Adds the params of this sheet to the shared overlay types, under its name.
 */
declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.StructuredHeardsFilter]: StructuredHeardsFilterParams;
  }
}

/**
 * Created once for the module. Inside the component it would be a new navigator on each render,
 * and its screens would lose their state.
 */
const Stack = createStackNavigator();

/** The filter sheet of a widget of structured heards. Each of its screens has its own button. */
export function StructuredHeardsFilterSheet({
  activeFilter,
  onApplyFilters,
  ...sheet
}: StructuredHeardsFilterParams & OverlayProps) {
  const colors = useAppColors();
  const theme = useThemeName();

  // The filters are handed over first, and then the sheet is dismissed.
  const apply = (filters: FilterList) => {
    onApplyFilters(filters);
    sheet.onDismiss();
  };

  // The root screen is given as a render function because it needs the props of this sheet. The
  // other two read route params, so they can be given as components.
  return (
    <BottomSheet
      {...sheet}
      isGapScreen
      withCloseButton
      contentContainerStyle={{ backgroundColor: colors.panel }}
      theme={theme}
      title={t('filtersCommon.title')}
    >
      <SheetNavigation>
        <Stack.Navigator screenLayout={guardScreen} screenOptions={getSheetStackOptions(colors)}>
          <Stack.Screen name={WORKSPACE_FILTERS.StructuredHeardsFilterRoot}>
            {() => (
              <StructuredHeardsFilterRoot activeFilter={activeFilter} onApplyFilters={apply} />
            )}
          </Stack.Screen>
          <Stack.Screen
            component={FilterSHeardsMarket}
            name={WORKSPACE_FILTERS.StructuredHeardsFacets}
          />
          <Stack.Screen
            component={FilterPeriod}
            name={WORKSPACE_FILTERS.Period}
            options={{ title: t('workspace.filters.period.title') }}
          />
        </Stack.Navigator>
      </SheetNavigation>
    </BottomSheet>
  );
}
