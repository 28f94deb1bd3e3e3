import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';

import { searchActions } from './actions';
import type { KeyType } from './keyTypes';
import { getEnhancedSearchState, getSearchText } from './selectors';

/** Returns a function that loads a result set for the text of the search field. */
export function useSearchLoad(key: KeyType) {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  return (loadType: LoadType) => void dispatch(searchActions[key].fetch(searchText, loadType));
}

/**
 * Loads a result set when its list is mounted, when the text changes, and when the enhanced search
 * is switched.
 */
export function useFirstPage(key: KeyType, onStart?: () => void) {
  const searchText = useSelector(getSearchText);
  const isEnhanced = useSelector(getEnhancedSearchState);
  const load = useSearchLoad(key);

  const start = useEffectEvent(() => {
    load(LoadType.Load);
    onStart?.();
  });
  useEffect(() => {
    if (searchText) start();
  }, [key, searchText, isEnhanced]);
}
