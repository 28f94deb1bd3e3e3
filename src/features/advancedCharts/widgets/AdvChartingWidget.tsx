import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { SheetTabs } from '@/components/sheets/SheetTabs';
import { resetExportStates } from '@/features/charts/actions';
import type { AnyWidgetProps, WidgetProps } from '@/features/workspace/widgetProps';
import { ADVANCED_CHART_TABS } from '@/hub/names';

import type { WidgetLayout } from '../pageTypes';
import { AdvChartingCard } from './AdvChartingCard';
import { AdvChartingChartTab } from './AdvChartingChartTab';
import { AdvChartingWidgetDataTab } from './AdvChartingWidgetDataTab';

const tabs = [ADVANCED_CHART_TABS.chart, ADVANCED_CHART_TABS.data];

function FullView(props: WidgetProps) {
  const dispatch = useDispatch();
  const [swipeEnabled, setSwipeEnabled] = useState(false);
  useEffect(() => () => void dispatch(resetExportStates()), [dispatch]);

  return (
    <SheetTabs
      isLocked={!swipeEnabled}
      labels="advancedChart.tabLabels"
      names={tabs}
      renderTab={(name) =>
        name === ADVANCED_CHART_TABS.chart ? (
          <AdvChartingChartTab {...props} onDataLoaded={() => setSwipeEnabled(true)} />
        ) : (
          <AdvChartingWidgetDataTab
            isChartWidgetVisible={props.isActiveWidget}
            layout={props.widgetTabData.layout}
          />
        )
      }
    />
  );
}

/** The advanced chart in a workspace; in full it has a second tab with its figures. */
export const AdvChartingWidget = (props: AnyWidgetProps<WidgetLayout>) =>
  props.isMiniView ? <AdvChartingCard {...props} /> : <FullView {...props} />;
