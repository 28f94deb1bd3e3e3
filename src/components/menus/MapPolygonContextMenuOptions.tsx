import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { LineItem } from '../LineItem';
import { ContextMenuScreenCompView } from './ContextMenuScreenCompView';
import type { MenuOptionsProps } from './contextMenuTypes';
import { defaultContainerInfo, type MapContainerInfo, MapSearchType } from './mapMenuTypes';
import { renderCloseButton, renderResetButton, renderToolTitle } from './mapToolHeader';
import { createCloseFirst } from './menuRows';

export type MapPolygonContextMenuOptionsProps = Omit<MenuOptionsProps, 'actionItems'> & {
  /** How much was found inside the polygon. */
  resultCount?: number;
  /** Clears the polygon and starts another one. */
  onResetPress: () => void;
  containerInfo?: MapContainerInfo;
};

/** What a search inside a drawn polygon has found. */
export function MapPolygonContextMenuOptions({
  resultCount = 0,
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

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => renderToolTitle(t('contextMenuOptions.geoMaps.polygonTool'))}
      renderLeft={() => renderResetButton(closeFirst(onResetPress))}
      renderRight={() => renderCloseButton(closeFirst())}
    >
      <LineItem
        accessibilityRole="button"
        onPress={showResults}
        rightIcon="Entypo/chevron-thin-right"
        style={{ borderBottomWidth: 0 }}
        subTitle={String(resultCount)}
        testId="results-button"
        title={t('contextMenuOptions.geoMaps.results')}
      />
    </ContextMenuScreenCompView>
  );
}
