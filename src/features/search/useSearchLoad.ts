import { useDispatch, useSelector, useStore } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useListInFront } from '@/hooks/useListInFront';

import { searchActions } from './actions';
import type { KeyType } from './keyTypes';
import {
  getEnhancedSearchState,
  getSearchResultByKey,
  getSearchText,
  type SearchRoot,
} from './selectors';

/** Returns a function that loads a result set for the text of the search field. */
export function useSearchLoad(key: KeyType) {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  return (loadType: LoadType) => void dispatch(searchActions[key].fetch(searchText, loadType));
}

/**
 * Loads a result set when its list is mounted, when the text changes, and when the enhanced search
 * is switched. A user who returns to the list finds it where it was left, with what is new.
 */
export function useFirstPage(key: KeyType, onStart?: () => void) {
  const searchText = useSelector(getSearchText);
  const isEnhanced = useSelector(getEnhancedSearchState);
  const store = useStore<SearchRoot>();
  const load = useSearchLoad(key);

  useListInFront({
    getList: () => getSearchResultByKey(key)(store.getState()),
    load(loadType) {
      load(loadType);
      if (loadType === LoadType.Load) onStart?.();
    },
    search: `${key} ${isEnhanced} ${searchText}`,
    isOn: searchText !== '',
  });
}
