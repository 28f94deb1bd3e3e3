import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { Overlays } from '@/hub/names';
import { t } from '@/i18n/t';

import { getSheetHost } from './sheetHosts';

/** The actions in the menus of a symbol snapshot. */
export function useSymbolSnapShotActions() {
  const [isScreenReaderOn] = useAccessibility();

  return {
    /** The widget recognises the sheet by its `widgetName`, and passes it its `priceData`. */
    onShowSymbolOptions(isMultiOverlay = false) {
      getSheetHost(isMultiOverlay, isScreenReaderOn)?.show({
        id: Overlays.WorkspaceSymbolSnapshotOptions,
        params: { title: t('workspace.symbolSnap.selectColumns'), widgetName: 'Symbol Snapshot' },
      });
    },
  };
}
