import { useSelector } from 'react-redux';

import { mapsTabContextMenuItemsWs } from '@/components/menus/contextMenuActions';
import { AppConstants } from '@/constants/appConstants';
import { defaultContainerInfo } from '@/features/maps/constants';
import { getShapeArea } from '@/features/maps/criteria';
import { useMapMenuRows } from '@/features/maps/menus/useMapMenuRows';
import { useMapValue } from '@/features/maps/useMapState';
import { getActiveWidgetInfo } from '@/features/workspace/selectors';
import type { ContextAreaProps } from '@/features/workspace/widgetProps';

import { ActionPanel } from './ActionPanel';

/** The actions of a map, which is identified by the id of its tab. */
export function MapSpecificContextArea({ onDismiss }: ContextAreaProps) {
  const { widgetId, widgetIndex } = useSelector(getActiveWidgetInfo);
  const containerInfo = {
    ...defaultContainerInfo,
    containerId: widgetId || AppConstants.DEFAULT_MAP_STATE_KEY,
    containerIndex: widgetIndex,
    from: AppConstants.MAP_STATE_KEY_WS_FULL,
  };
  const shape = useMapValue(containerInfo, 'mapSelectedAreaDetails');
  const rows = useMapMenuRows({
    containerInfo,
    onDismiss,
    hasDrawnShape: getShapeArea(shape).coordinates !== '',
  });

  return <ActionPanel actionItems={mapsTabContextMenuItemsWs} rows={rows} />;
}
