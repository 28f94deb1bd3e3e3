import type { StackNavigationProp } from '@react-navigation/stack';

import type { AnalyticsComponentType } from '@/features/analytics/constants';
import type { FormattedFacetData } from '@/features/analytics/filterItems';
import type { CalculationEditorParams } from '@/features/calculations/components/CalculationFilterSelection';
import type { CHART_FILTER, Overlays } from '@/hub/names';

import type { SeriesSearch } from '../../search/seriesSearch';

export type AdvChartSearchParams = CalculationEditorParams & {
  title?: string;
  /** Absent when the sheet only shows the calculation editor. */
  chartType?: AnalyticsComponentType;
  /** "searchByFilters" replaces the chart's anchor; every other mode compares. */
  filterName?: string;
  /** With it, the sheet only has the filters, and passes them on here. */
  onSubmit?: (filter: FormattedFacetData) => void;
  appliedFilter?: FormattedFacetData;
  initRouteName?: typeof CHART_FILTER.CalculationOnChart;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AdvChartSearch]: AdvChartSearchParams;
  }
}

/** The props of every screen in the sheet. */
export type SearchInputs = AdvChartSearchParams & {
  activeTab?: string;
  setTitle: (title: string) => void;
  onDismiss: () => void;
};

export type SelectionParams = {
  name: string;
  listData: readonly string[];
  values: readonly string[];
  /** False where one value is picked with one tap. */
  showSelection: boolean;
  /** The name of the list in the search field; `name` unless given. */
  placeholder?: string;
  updateSelectedValues: (values: readonly string[], name: string) => void;
};

export type SearchRoutes = {
  [CHART_FILTER.Facets]: undefined;
  [CHART_FILTER.FacetsSelection]: SelectionParams;
  [CHART_FILTER.ChartFilterSymbol]: Pick<SeriesSearch, 'facetList' | 'customColsFacetFields'>;
  [CHART_FILTER.CalculationOnChart]:
    { symbols: string[]; sector: string; dataType: string; OperandsType?: string } | undefined;
};

export type SearchNavigation = Pick<StackNavigationProp<SearchRoutes>, 'navigate' | 'goBack'>;
