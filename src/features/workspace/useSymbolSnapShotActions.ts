import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { Overlays } from '@/hub/names';
import { t } from '@/i18n/t';

import { getSheetHost } from './sheetHosts';

/** What the menus of a symbol snapshot do. */
export function useSymbolSnapShotActions() {
  const [isScreenReaderOn] = useAccessibility();

  return {
    /** The widget knows the sheet by its `widgetName`, and hands it its `priceData`. */
    onShowSymbolOptions(isMultiOverlay = false) {
      getSheetHost(isMultiOverlay, isScreenReaderOn)?.show({
        id: Overlays.WorkspaceSymbolSnapshotOptions,
        params: { title: t('workspace.symbolSnap.selectColumns'), widgetName: 'Symbol Snapshot' },
      });
    },
  };
}
