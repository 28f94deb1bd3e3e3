import { useState } from 'react';

import type { MiniWidgetProps } from '@/features/workspace/widgetProps';

import type { WidgetLayout, WidgetLayoutState } from '../pageTypes';
import { useKeptLayout } from './useKeptLayout';
import { WidgetChart } from './WidgetChart';

/** The chart as a picture. It takes over the changes of its full view when it is seen again. */
export function AdvChartingCard({
  widgetTabData,
  activeWidgetId,
  updatedData,
  isListFocused,
}: MiniWidgetProps<WidgetLayout>) {
  const { kept, onRetry } = useKeptLayout(widgetTabData);
  const [shown, setShown] = useState<{ edit: WidgetLayout | null; state?: WidgetLayoutState }>({
    edit: updatedData,
  });
  const isBehind = updatedData !== null && updatedData !== shown.edit;
  if (isBehind && isListFocused)
    setShown({ edit: updatedData, state: { ...updatedData, isEdited: true, isRefreshNeed: true } });

  return (
    <WidgetChart
      // A card that could not start is tried again after the first edit.
      key={shown.state ? 'edited' : 'kept'}
      isMiniView
      // An old state must not be saved over the new one.
      chartData={isBehind ? kept : (shown.state ?? kept)}
      isActive={false}
      onRetry={onRetry}
      widgetId={activeWidgetId}
    />
  );
}
