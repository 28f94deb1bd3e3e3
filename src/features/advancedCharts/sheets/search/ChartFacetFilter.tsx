import { useState } from 'react';
import { View } from 'react-native';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { Loader } from '@/components/feedback/Loader';
import { SheetTabs } from '@/components/sheets/SheetTabs';
import type { AnalyticsFilterItem } from '@/features/analytics/filterItems';
import { searchFilterType } from '@/features/charts/calculationKinds';
import { CHART_FILTER, CHART_FILTER_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { trackCalculationAnalyticsUsage } from '@/services/usage/filterEvents';

import { canApply } from '../../search/canApply';
import { useChartSearchFilter } from '../../search/useChartSearchFilter';
import { ChartFacetFilterList } from './ChartFacetFilterList';
import type { SearchInputs, SearchNavigation } from './searchParams';
import { styles } from './styles';

const locations: Partial<Record<string, string>> = {
  advChart: 'Advance Charting',
  fcChart: 'Forwards & Futures Charting Tool',
};

const widgetTabs = [CHART_FILTER_TABS.Dataset, CHART_FILTER_TABS.Visualization];

/** The filters of a chart search. */
export function ChartFacetFilter({
  navigation,
  chartType,
  filterName,
  appliedFilter,
  activeTab,
  onSubmit,
  onDismiss,
}: SearchInputs & { navigation: SearchNavigation }) {
  const [tabIndex, setTabIndex] = useState(0);
  const filter = useChartSearchFilter({ chartType, appliedFilter, activeTab, tabIndex });
  const { facetList, visualizationList, customColsFacetFields } = filter;

  if (filter.isSectorLoading) return <Loader style={styles.fill} />;

  const apply = () => {
    const location = locations[chartType ?? ''];
    const interaction = filterName === searchFilterType.compare ? 'compare' : 'search';
    if (location)
      void trackCalculationAnalyticsUsage('calculation', interaction, facetList, location);
    if (!onSubmit) {
      navigation.navigate(CHART_FILTER.ChartFilterSymbol, { facetList, customColsFacetFields });
      return;
    }
    onSubmit(filter.getFormatFacetData());
    onDismiss();
  };

  const renderList = (items: readonly AnalyticsFilterItem[]) => (
    <ChartFacetFilterList
      chartType={chartType}
      error={filter.error}
      facetList={items}
      isLoading={filter.isLoading}
      navigation={navigation}
      onRetry={filter.retry}
      resetFilter={filter.resetFilter}
      updateSelectedValuesCallback={filter.updateFacetList}
    />
  );

  return (
    <View style={styles.fill}>
      {chartType === 'analyticsChart' ? (
        <SheetTabs
          labels="chartFilterTabs.tabLabels"
          names={widgetTabs}
          onTabChange={setTabIndex}
          renderTab={(_, index) => renderList(index === 0 ? facetList : visualizationList)}
        />
      ) : (
        renderList(facetList)
      )}
      <FilterBottomButton
        disabled={!canApply(filter, { chartType, activeTab })}
        onPress={apply}
        title={t('filtersCommon.apply')}
      />
    </View>
  );
}
