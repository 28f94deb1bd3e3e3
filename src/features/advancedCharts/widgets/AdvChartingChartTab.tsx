import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { showChart } from '@/features/charts/actions';
import { SAVE_LAYOUT_TOPIC } from '@/features/charts/chartTopics';
import { createWidgetName } from '@/features/charts/layoutSummaries';
import { getIsHistoricalGridActive } from '@/features/charts/selectors';
import { isLayoutShared, type WorkspaceRoot } from '@/features/workspace/selectors';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { Observable } from '@/hub/Observable';

import type { ChartPageEvent, WidgetLayout, WidgetLayoutState } from '../pageTypes';
import { useKeptLayout } from './useKeptLayout';
import { WidgetChart } from './WidgetChart';

/**
 * The chart in which the user works. Each change is saved in the widget's data and shown on its
 * card.
 */
export function AdvChartingChartTab({
  onDataLoaded,
  ...props
}: WidgetProps & { onDataLoaded: () => void }) {
  const dispatch = useDispatch();
  const store = useStore<WorkspaceRoot>();
  const { kept, onRetry } = useKeptLayout(props.widgetTabData);
  const [newName] = useState(createWidgetName);
  const [pending, setPending] = useState<WidgetLayoutState>();
  const { isActive, saveData } = useWidget(props, pending);

  // The page saves at the next change, and when another tab takes its place.
  const lastEdit = useRef<WidgetLayout>(undefined);
  useEffect(() => {
    if (lastEdit.current) Observable.notify(SAVE_LAYOUT_TOPIC, lastEdit.current);
    lastEdit.current = pending;
  }, [pending, isActive]);

  // Rows that come after the Data tab has been left would be exported in place of the chart's.
  const isGridActive = useSelector(getIsHistoricalGridActive);
  const hasStrayRows = useIsFocused() && isActive && isGridActive;
  useEffect(() => {
    if (hasStrayRows) dispatch(showChart());
  }, [dispatch, hasStrayRows]);

  function storeChange({ layoutName, layoutId, savedSymbol, resolution, layout }: WidgetLayout) {
    const name = layoutName || kept?.layoutName || newName;
    // A layout is saved under its name, so that of the other chart would be replaced.
    const isShared = isLayoutShared(store.getState(), props.activeWidgetId, name);
    const fields = {
      layoutName: isShared ? newName : name,
      layoutId: isShared ? '' : (layoutId ?? kept?.layoutId ?? ''),
      savedSymbol,
      resolution,
      layout,
    };
    setPending({ ...fields, isEdited: true });
    saveData(fields);
  }

  function handleEvent(event: ChartPageEvent) {
    if (event.type === 'onDataLoaded') onDataLoaded();
    if (event.type === 'onChartLayoutChanged') storeChange(event.data);
  }

  return (
    <WidgetChart
      chartData={pending && kept ? { ...kept, isEdited: true } : kept}
      isActive={isActive}
      onEvent={handleEvent}
      onRetry={onRetry}
      widgetId={props.activeWidgetId}
    />
  );
}
