import { useDispatch, useSelector } from 'react-redux';

import { startEditMode } from '@/features/watchlists/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { Overlays } from '@/hub/names';
import { t } from '@/i18n/t';

import { getActiveWatchlist } from './selectors';
import { getSheetHost } from './sheetHosts';

/** The actions in the menus of a watchlist widget, for its current list. */
export function useWatchlistActions() {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const { key, name = '' } = useSelector(getActiveWatchlist);

  return {
    onAddToWatchList(isMultiOverlay = false, isForNew = false) {
      getSheetHost(isMultiOverlay, isScreenReaderOn)?.show({
        id: Overlays.SearchSymbol,
        params: {
          route: { params: { targetWatchlist: isForNew || !key ? undefined : { key, name } } },
          title: t('watchlist.editor.title', {
            title: isForNew ? t('watchlist.editor.titleNewSuffix') : name,
          }),
          isMultiOverlay,
          viewConfig: { showPrice: true, showCheckBox: true },
          bottomViewConfig: { title: t(isForNew ? 'common.next' : 'common.done') },
        },
      });
    },
    onEditthisWatchList() {
      if (key) dispatch(startEditMode(key));
    },
  };
}
