import { useEffect, useEffectEvent, useState } from 'react';
import { shallowEqual, useDispatch, useSelector, useStore } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useCreateAlertEnvironment } from '@/features/alerts/useCreateAlertEnvironment';
import { useLivePriceRows } from '@/features/prices/useLivePriceRows';
import { renewSymbols, updateSymbolData } from '@/features/search/actions';
import { KeyType } from '@/features/search/keyTypes';
import {
  getSearchResultByKey,
  getSearchResultDataByKey,
  getSearchText,
  type SearchRoot,
} from '@/features/search/selectors';
import { useSearchLoad } from '@/features/search/useSearchLoad';
import { PriceForegroundRefresher } from '@/features/watchlistArea/components/PriceForegroundRefresher';
import { readMissedPrices } from '@/features/watchlists/rows/readMissedPrices';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useIsOnChosenTabs } from '@/hooks/useIsOnChosenTabs';
import { SEARCH_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { runAfterInteractions } from '@/platform/device/appLife';
import type { AutoCompleteItem } from '@/records/search/types';

import { type DisplayMode, SearchModeSwitcher } from '../components/prices/SearchModeSwitcher';
import { SearchSymbolsResults } from '../components/prices/SearchSymbolsResults';
import { SymbolsAutoCompleteGrid, SymbolsResultsGrid } from '../components/prices/symbolGrids';
import { SymbolsAutoCompleteList } from '../components/prices/SymbolsAutoCompleteList';
import { SearchScreenBase } from '../components/SearchScreenBase';
import { useIsFlatPhone } from '../useIsFlatPhone';

const getResult = getSearchResultByKey(KeyType.Symbols);
const getRows = getSearchResultDataByKey(KeyType.Symbols);

/** The rows of another search text are not on the screen. */
const getShownCodes = (state: SearchRoot) =>
  getResult(state).searchText === getSearchText(state)
    ? getRows(state).map((price) => price.Symbol)
    : [];

/** Keeps the prices that were found up to date. */
function LivePrices({ isOn }: { isOn: boolean }) {
  const dispatch = useDispatch();
  const store = useStore<SearchRoot>();
  const codes = useSelector(getShownCodes, shallowEqual);
  const isReading = useSelector((state: SearchRoot) => getResult(state).loadType !== LoadType.Idle);

  const catchUp = async () => void dispatch(renewSymbols(await readMissedPrices(codes)));
  useLivePriceRows({
    isOn,
    getRows: () => getRows(store.getState()),
    onPrice: (item) => dispatch(updateSymbolData(item)),
    onCorrected: () => void catchUp(),
  });
  // The rows have stayed while the reader looked at another tab.
  const catchUpRows = useEffectEvent(() => codes.length > 0 && void catchUp());
  useEffect(() => void (isOn && catchUpRows()), [isOn]);

  return (
    <PriceForegroundRefresher
      isOn={isOn}
      isReading={isReading}
      onMissed={() => void catchUp()}
      symbols={codes}
    />
  );
}

/**
 * The tab of prices: a list, or a table on phones in landscape and on tablets with that setting.
 */
export function SearchSymbols() {
  const isChosen = useIsOnChosenTabs();
  const { isTablet } = useTabletContext();
  const isFlat = useIsFlatPhone();
  const [mode, setMode] = useState<DisplayMode>('default');
  const load = useSearchLoad(KeyType.Symbols);
  useCreateAlertEnvironment({ dataSelector: getRows, loadStateSelector: getResult, loader: load });
  const isTable = isFlat || (isTablet && mode === 'table');

  const pick = ({ Code, Description }: AutoCompleteItem) => {
    NavigationService.navigate(SEARCH_ROUTES.SearchPriceProfile, {
      id: Code,
      description: Description,
    });
    runAfterInteractions(() => load(LoadType.Load));
  };

  return (
    <>
      <SearchScreenBase
        renderAutoCompleteList={(place) =>
          isTable ? (
            <SymbolsAutoCompleteGrid {...place} />
          ) : (
            <SymbolsAutoCompleteList {...place} onItemPress={pick} />
          )
        }
        renderResults={(place) => (
          <SearchSymbolsResults
            {...place}
            renderTable={
              isTable ? (readRow) => <SymbolsResultsGrid {...place} readRow={readRow} /> : undefined
            }
          />
        )}
        resultsBar={isTablet && <SearchModeSwitcher mode={mode} onSelect={setMode} />}
        searchPlaceholder={t('search.symbols.searchPlaceholder')}
      />
      <LivePrices isOn={isChosen} />
    </>
  );
}
