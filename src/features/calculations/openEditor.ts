import { CHART_FILTER, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayParams } from '@/hub/overlays';

/** Opens the chart's filter sheet straight on the calculation editor. */
export const openEditor = (params: OverlayParams[typeof Overlays.AdvChartSearch]) =>
  NavigationService.getOverlayManager()?.show({
    id: Overlays.AdvChartSearch,
    params: { ...params, editMode: true, initRouteName: CHART_FILTER.CalculationOnChart },
  });
