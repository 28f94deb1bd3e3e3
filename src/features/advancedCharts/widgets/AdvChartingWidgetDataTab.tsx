import { TabActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { showChart, startExporting, startGridLoading } from '@/features/charts/actions';
import { HistoricalDataGrid } from '@/features/charts/components/HistoricalDataGrid';
import { ADVANCED_CHART_TABS } from '@/hub/names';

type AdvChartingWidgetDataTabProps = {
  /** Its widget is the one on the screen. */
  isChartWidgetVisible: boolean;
  /** What the chart shows; the header can change that while this tab is open. */
  layout: unknown;
};

/** The figures behind the widget's chart, which its page exports at every visit. */
export function AdvChartingWidgetDataTab({
  isChartWidgetVisible,
  layout,
}: AdvChartingWidgetDataTabProps) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isShown = useIsFocused() && isChartWidgetVisible;

  useEffect(() => {
    if (!isChartWidgetVisible) navigation.dispatch(TabActions.jumpTo(ADVANCED_CHART_TABS.chart));
  }, [isChartWidgetVisible, navigation]);

  useEffect(() => {
    if (!isShown) return undefined;
    dispatch(startGridLoading(true));
    dispatch(startExporting('forGrid'));
    return () => void dispatch(showChart());
  }, [dispatch, isShown, layout]);

  return isShown ? <HistoricalDataGrid /> : null;
}
