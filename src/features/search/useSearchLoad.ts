import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';

import { searchActions } from './actions';
import type { KeyType } from './keyTypes';
import { getSearchText } from './selectors';

/** Gives the function that loads a result set for the text of the search field. */
export function useSearchLoad(key: KeyType) {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  return (loadType: LoadType) => void dispatch(searchActions[key].fetch(searchText, loadType));
}

/** Loads a result set when its list comes, and for each other text. */
export function useFirstPage(key: KeyType, onStart?: () => void) {
  const searchText = useSelector(getSearchText);
  const load = useSearchLoad(key);

  const start = useEffectEvent(() => {
    load(LoadType.Load);
    onStart?.();
  });
  useEffect(() => {
    if (searchText) start();
  }, [key, searchText]);
}
