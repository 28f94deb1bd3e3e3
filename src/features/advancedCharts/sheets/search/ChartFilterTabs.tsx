import { useSelector } from 'react-redux';

import { SheetTabs } from '@/components/sheets/SheetTabs';
import { CHART_FILTER_TABS } from '@/hub/names';
import { getUserFlags } from '@/store/user/selectors';

import { ChartFilterNavigator } from './ChartFilterNavigator';
import type { SearchInputs } from './searchParams';

/** One search for each kind of series that the user may chart. */
export function ChartFilterTabs(inputs: SearchInputs) {
  const { hasAnalyticsDatasetAccess } = useSelector(getUserFlags);
  const names = [
    ...(hasAnalyticsDatasetAccess ? [CHART_FILTER_TABS.Analytics] : []),
    ...(inputs.chartType === 'advChart' ? [CHART_FILTER_TABS.Prices] : []),
  ];
  if (names.length === 0) return null;

  return (
    <SheetTabs
      labels="chartFilterTabs.tabLabels"
      names={names}
      renderTab={(name) => <ChartFilterNavigator {...inputs} activeTab={name} />}
    />
  );
}
