import { dequal } from 'dequal';
import { useState } from 'react';

import type { MiniWidgetProps } from '@/features/workspace/widgetProps';

import type { WidgetLayout, WidgetLayoutState } from '../pageTypes';
import { useKeptLayout } from './useKeptLayout';
import { WidgetChart } from './WidgetChart';

/** The chart as a picture. It takes over what has changed when it is seen again. */
export function AdvChartingCard({
  widgetTabData,
  activeWidgetId,
  updatedData,
  isListFocused,
}: MiniWidgetProps<WidgetLayout>) {
  const { kept, onRetry } = useKeptLayout(widgetTabData);
  const [shown, setShown] = useState<{ edit: WidgetLayout | null; state?: WidgetLayoutState }>({
    edit: updatedData,
    state: kept,
  });
  const { edit, state } = shown;
  const isBehind = updatedData !== edit;
  if (kept && !state) {
    setShown({ edit, state: kept });
  } else if (kept && isListFocused && (isBehind || !dequal(kept.layout, state?.layout))) {
    // What another device has added to the user's edit is saved with it.
    const isEdited = isBehind || (state?.isEdited && state.layout === edit?.layout);
    setShown({ edit: updatedData, state: { ...kept, isEdited, isRefreshNeed: true } });
  }

  return (
    <WidgetChart
      // A card that could not start is tried again after the first change.
      key={state?.isRefreshNeed ? 'changed' : 'kept'}
      isMiniView
      // An old state must not be saved over the new one.
      chartData={isBehind ? { ...state, isEdited: false, isRefreshNeed: false } : state}
      isActive={false}
      onRetry={onRetry}
      widgetId={activeWidgetId}
    />
  );
}
