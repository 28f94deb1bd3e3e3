import { dequal } from 'dequal';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { Empty } from '@/components/feedback/Empty';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import type { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayInputs } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { BottomOffset } from '@/theme/metrics';
import { debounce } from '@/utils/debounce';

import { toStoredChoice } from '../layerChoice';
import { getChosenLayers } from '../layerTree';
import { geoMapUniqueData } from '../selectors';
import type { MapContainerInfo } from '../types';
import { useMapSheets } from '../useMapSheets';
import { useMapState, useMapValue } from '../useMapState';
import { MapLayers } from './MapLayers';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.MapLayerSheet]: {
      containerInfo: MapContainerInfo;
      hasDrawnPolygon: boolean;
      /** The user wanted to search while no layer was on. The search follows when one is. */
      from?: 'search';
    };
  }
}

const warnOfNoSelection = debounce(() => {
  NavigationService.getNotificationManager()?.show({
    message: t('maps.warningNoSelection'),
    bottom: BottomOffset.medium,
  });
}, 100);

/** The choice of the layers that a map shows. */
export function MapLayerSheet({
  containerInfo,
  hasDrawnPolygon,
  from,
  ...sheet
}: OverlayInputs<typeof Overlays.MapLayerSheet>) {
  const { mapLayersData: tree } = useSelector(geoMapUniqueData);
  const stored = useMapValue(containerInfo, 'selectedLayers');
  const { update } = useMapState(containerInfo);
  const { openSearch } = useMapSheets(containerInfo, hasDrawnPolygon);
  const [choice, setChoice] = useState(stored);
  const isMissing = tree.length > 0 && stored.length === 0;

  useEffect(() => {
    if (!isMissing) return undefined;
    if (from !== 'search') {
      warnOfNoSelection();
      return warnOfNoSelection.cancel;
    }
    NavigationService.getSlidingToastManager()?.showToast({ message: t('maps.selectLayer') });
    return () => NavigationService.getSlidingToastManager()?.hideToast();
  }, [isMissing, from]);

  function change(next: string[]) {
    const hasTicked = choice !== stored && choice.length > 0;
    if (next.length === 0 && !hasTicked) warnOfNoSelection();
    // What it asked for is done.
    else if (next.length > 0) {
      warnOfNoSelection.cancel();
      NavigationService.getNotificationManager()?.hide();
    }
    setChoice(next);
  }

  function apply() {
    update({ selectedLayers: toStoredChoice(tree, choice) });
    sheet.onDismiss();
    if (from === 'search') setTimeout(() => openSearch());
  }

  const getShown = (keys: string[]) => new Set(getChosenLayers(keys, tree).shown);
  const isChanged = !dequal(getShown(choice), getShown(stored));
  useUnsavedWork(isChanged);

  return (
    <BottomSheet
      {...sheet}
      accessibilityFocusId={stored.length > 0 ? 'map-layers' : 'map-layer-search'}
      isGapScreen
      title={t('maps.layers')}
      withCloseButton
    >
      {tree.length > 0 ? (
        <>
          <MapLayers choice={choice} onChange={change} tree={tree} />
          <FilterBottomButton
            disabled={!isChanged}
            onPress={apply}
            title={t('filtersCommon.apply')}
          />
        </>
      ) : (
        <Empty message={t('maps.mapNotSubscribed')} testId="no-layers" />
      )}
    </BottomSheet>
  );
}
