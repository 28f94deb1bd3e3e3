import { useDispatch, useSelector } from 'react-redux';

import { workspaceAdvChartContextActions } from '@/components/menus/contextMenuActions';
import { createCloseFirst } from '@/components/menus/menuRows';
import { useCalculation } from '@/features/calculations/useCalculation';
import { startExporting } from '@/features/charts/actions';
import { saveChartData } from '@/features/charts/chartFiles';
import { getCSVExportData, getIsHistoricalGridActive } from '@/features/charts/selectors';
import type { ContextAreaProps } from '@/features/workspace/widgetProps';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { ActionPanel } from './ActionPanel';

/** The actions of an advanced chart. */
export function AdvChartSpecificContextArea({ onDismiss }: ContextAreaProps) {
  const dispatch = useDispatch();
  const isGridShown = useSelector(getIsHistoricalGridActive);
  const csv = useSelector(getCSVExportData);
  const count = useCalculation().calculationData.length;
  const closeFirst = createCloseFirst(onDismiss);

  return (
    <ActionPanel
      actionItems={workspaceAdvChartContextActions}
      rows={{
        exportChart: {
          translate: 'workspace.advChart.exportData',
          icon: 'download',
          callback: closeFirst(
            () => void (isGridShown ? saveChartData(csv) : dispatch(startExporting('forCSV'))),
          ),
        },
        saveAppliedCalculations: {
          title: t('workspace.advChart.saveAppliedCalculations', {
            count: count > 0 ? `(${count})` : '',
          }),
          icon: 'calculator',
          disabled: count === 0,
          callback: closeFirst(() =>
            NavigationService.getOverlayManager()?.show({ id: Overlays.SaveCalculations }),
          ),
        },
      }}
    />
  );
}
