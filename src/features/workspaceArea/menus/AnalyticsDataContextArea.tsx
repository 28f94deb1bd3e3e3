import { useSelector } from 'react-redux';

import { workspaceAdvChartContextActions } from '@/components/menus/contextMenuActions';
import { getCalculationRemoteDataAnalytics } from '@/features/charts/selectors';
import type { ContextAreaProps } from '@/features/workspace/widgetProps';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';

import { ActionPanel } from './ActionPanel';

/** The actions of both analytics widgets; the visible one handles them. */
export function AnalyticsDataContextArea({ onDismiss }: ContextAreaProps) {
  const hasCalculations = useSelector(getCalculationRemoteDataAnalytics).length > 0;

  const chooseCalculations = () => {
    onDismiss();
    NavigationService.getOverlayManager()?.show({
      id: Overlays.CalculationSheet,
      params: { onSubmit: (shortKeys) => Observable.notify('update_calculation_to_ws', shortKeys) },
    });
  };

  return (
    <ActionPanel
      actionItems={workspaceAdvChartContextActions}
      rows={{
        // The widget replaces this sheet with its search.
        exportChart: {
          translate: 'workspace.analyticData.addDataSet',
          icon: 'plus_square',
          callback: () => Observable.notify('addDataSet'),
        },
        applySavedCalculation: hasCalculations
          ? {
              translate: 'workspace.analyticData.applySavedCalculation',
              icon: 'ic_calculator',
              callback: chooseCalculations,
            }
          : undefined,
      }}
    />
  );
}
