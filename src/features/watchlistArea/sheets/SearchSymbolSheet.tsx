import { useSelector } from 'react-redux';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetBottomButton } from '@/components/sheets/SheetBottomButton';
import { SheetNavigation } from '@/components/sheets/SheetNavigation';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { hideOverlayManager } from '@/features/workspace/sheetHosts';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

import type { PickerProps } from '../components/picker/pickerTypes';
import { WatchListEditor } from '../components/picker/WatchListEditor';
import { getSelectedSymbols } from '../picker/selectors';

type SearchSymbolParams = Omit<PickerProps, 'targetWatchlist'> & {
  /** Without `targetWatchlist`, the ticked symbols are for a new list. */
  route: { params: Pick<PickerProps, 'targetWatchlist'> };
  title: string;
  /** Puts a back button beside the other one. */
  isMultiOverlay?: boolean;
  /** The button that adds the ticked symbols to their list. */
  bottomViewConfig?: { title: string };
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.SearchSymbol]: SearchSymbolParams;
  }
}

/**
 * Lets the user choose symbols for a widget: several for a watchlist, or a single one for the
 * caller.
 */
export function SearchSymbolSheet({
  route,
  title,
  viewConfig,
  callback,
  isMultiOverlay = true,
  bottomViewConfig,
  multiOverlay,
  onDismiss,
}: SearchSymbolParams & OverlayProps) {
  const { targetWatchlist } = route.params;
  const symbols = useSelector(getSelectedSymbols);
  const { onAddPicked } = useAddToWatchlist();

  const save = () => {
    hideOverlayManager();
    if (targetWatchlist) {
      onAddPicked(symbols, targetWatchlist);
      return;
    }
    NavigationService.getOverlayManager()?.show({
      id: Overlays.CreateWatchlist,
      params: {
        title: t('contextMenuOptions.workspaceWatchlistTopMenu.add'),
        symbols,
        bottomViewConfig: { title: t('common.done') },
      },
    });
  };

  return (
    <BottomSheet
      isDismissAllowed
      visible
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={onDismiss}
      title={title}
    >
      <SheetNavigation>
        <WatchListEditor
          callback={callback}
          targetWatchlist={targetWatchlist}
          viewConfig={viewConfig}
        />
      </SheetNavigation>
      {bottomViewConfig && (
        <SheetBottomButton
          disabled={symbols.length === 0}
          onCloseBottomSheet={onDismiss}
          onPress={save}
          title={bottomViewConfig.title}
          withCancelButton={isMultiOverlay}
        />
      )}
    </BottomSheet>
  );
}
