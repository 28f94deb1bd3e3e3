import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { shallowEqual, useDispatch, useSelector, useStore } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useLivePriceRows } from '@/features/prices/useLivePriceRows';
import { fetchSymbols } from '@/features/watchlists/rows/actions';
import { readMissedPrices } from '@/features/watchlists/rows/readMissedPrices';
import {
  getRowsStatus,
  getSymbolCodes,
  getUnloadedCodes,
  getWatchListSymbolsDataByKey,
  type WatchlistRowsRoot,
} from '@/features/watchlists/rows/selectors';
import { renewSymbols, updateSymbolData } from '@/features/watchlists/rows/slice';
import { getKeySymbols } from '@/features/watchlists/selectors';
import { setSymbolsToWatchlist } from '@/features/watchlists/slice';
import { useListInFront } from '@/hooks/useListInFront';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getLanguageCode } from '@/store/user/getLanguageCode';

/**
 * Keeps the rows of a list loaded and their prices live while its screen is in front. Returns only
 * their codes, so that a new price redraws its own row and not the list.
 */
export function useWatchlistRows(key: string) {
  const dispatch = useDispatch();
  const store = useStore<WatchlistRowsRoot>();
  const isFocused = useIsFocused();
  const language = useSelector(getLanguageCode);
  const codes = useSelector(getSymbolCodes(key), shallowEqual);
  const status = useSelector(getRowsStatus(key), shallowEqual);
  const unloadedCodes = useSelector(getUnloadedCodes(key));

  const load = (loadType: LoadType) => void dispatch(fetchSymbols({ key, loadType }));
  // Prices are not updated while another screen is in front.
  useListInFront({
    getList: () => ({ data: codes, loadType: status.loadType }),
    load,
    search: language,
    isLive: true,
  });
  const loadAdded = useEffectEvent(() => {
    if (isFocused) load(LoadType.CatchUp);
  });
  useEffect(() => {
    // After the notice that prices were added, the user expects to see them.
    if (unloadedCodes) loadAdded();
  }, [unloadedCodes]);

  const catchUp = async () => {
    const rows = await readMissedPrices(codes);
    dispatch(renewSymbols({ key, rows }));
  };
  useLivePriceRows({
    isOn: isFocused,
    getRows: () => getWatchListSymbolsDataByKey(key)(store.getState()).data,
    onPrice: (item) => dispatch(updateSymbolData(key, item)),
    onCorrected: () => void catchUp(),
  });

  const remove = (code: string) => {
    if (getKeySymbols(key)(store.getState()).length > 1) {
      dispatch(
        setSymbolsToWatchlist({ watchlistKey: key, symbols: [{ Symbol: code }], type: 'remove' }),
      );
    } else {
      const message = t('watchlist.error.removeLastSymbol');
      NavigationService.getNotificationManager()?.show({ message });
    }
  };

  return { codes, status, load, catchUp, remove };
}
