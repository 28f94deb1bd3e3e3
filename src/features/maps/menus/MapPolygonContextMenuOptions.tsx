import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst } from '@/components/menus/menuRows';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { defaultContainerInfo, MapSearchType } from '../constants';
import type { MapContainerInfo } from '../types';
import { MapToolButton } from './MapToolButton';
import { MapToolRow } from './MapToolRow';
import { MapToolTitle } from './MapToolTitle';

export type MapPolygonContextMenuOptionsProps = Omit<MenuOptionsProps, 'actionItems'> & {
  /** The number of results inside the polygon. */
  resultCount?: number;
  /** Some layers could not be searched. */
  lacksResults?: boolean;
  /** There are more than the services have sent. */
  hasMoreResults?: boolean;
  /** Clears the polygon and starts another one. */
  onResetPress: () => void;
  containerInfo?: MapContainerInfo;
};

/** What a search inside a drawn polygon has found. */
export function MapPolygonContextMenuOptions({
  resultCount = 0,
  lacksResults = false,
  hasMoreResults = false,
  onResetPress,
  containerInfo = defaultContainerInfo,
  onDismiss,
  ...body
}: MapPolygonContextMenuOptionsProps) {
  const closeFirst = createCloseFirst(onDismiss);

  const showResults = closeFirst(() =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.MapSearchSheet,
      params: { userAction: MapSearchType.polygon, autoSearch: true, containerInfo },
    }),
  );

  const hasFailed = lacksResults && resultCount === 0;
  const results = [
    resultCount,
    hasMoreResults && t('maps.moreResults'),
    lacksResults && t('maps.someLayersFailed'),
  ]
    .filter((part) => part !== false)
    .join(' – ');

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => <MapToolTitle translate="contextMenuOptions.geoMaps.polygonTool" />}
      renderLeft={() => <MapToolButton label="Reset" onPress={closeFirst(onResetPress)} />}
      renderRight={() => <MapToolButton label="Close" onPress={closeFirst()} />}
    >
      {/* The sheet searches once more. */}
      <MapToolRow
        onPress={showResults}
        testId="results-button"
        translate={hasFailed ? 'common.error.retry' : 'contextMenuOptions.geoMaps.results'}
        value={hasFailed ? t('common.error.communicationMessage') : results}
      />
    </ContextMenuScreenCompView>
  );
}
