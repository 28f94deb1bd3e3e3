import { useDispatch, useSelector } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { AppConstants } from '@/constants/appConstants';
import {
  fetchAnalyticPages,
  setAnalyticsFilters,
  setAnalyticsHeader,
} from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import type { FilterValues, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';

import { getFilterIds } from '../filters/filterItems';
import { useHasData, useView } from '../useTemplateRows';
import { hasViews } from '../views';

/** The buttons that float over the rows: the filters, and the choice of series for the chart. */
export function AnalyticTemplateButtons({ template }: { template: Template }) {
  const { sector, dataType } = template;
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const facets = useSelector(selector.filterData) ?? [];
  const applied = useSelector(selector.defaultFilters) ?? {};
  const hasData = useHasData(template);
  const view = useView(template);
  const viewType = view === undefined ? undefined : { name: view };
  const isActive = useSelector(selector.getIsActive(sector, dataType, viewType, viewType));

  const apply = (values: FilterValues) => {
    dispatch(setAnalyticsFilters({ ...template, values }));
    dispatch(fetchAnalyticPages({ ...template, isAction: AppConstants.IS_POST_ACTION }));
    void trackAppFilterUsage({
      location: NavigationService.getCurrentRoute()?.name,
      location_name: sector,
    });
  };

  const openFilters = () => {
    resetHeaderAnimation();
    NavigationService.getOverlayManager()?.show({
      id: Overlays.AnalyticsFilter,
      params: {
        template,
        withFilters: getFilterIds(dataType, facets, applied),
        onApplyFilters: apply,
      },
    });
  };

  return (
    <>
      {facets.length > 0 && (
        <FilterButton isActive={isActive} onPress={openFilters} testId="Filter-button" />
      )}
      {hasData && !hasViews(dataType) && (
        <FilterButton
          accessibilityLabel="charting"
          onPress={() => dispatch(setAnalyticsHeader({ ...template, isHeaderShow: false }))}
          position={1}
          testId="Add-chart-button"
          type={ActivityButtonTypes.AddToChart}
        />
      )}
    </>
  );
}
