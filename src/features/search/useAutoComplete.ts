import { useLayoutEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { AutoCompleteItem } from '@/records/search/types';

import { fetchAutoComplete } from './actions';
import {
  getAutoCompleteError,
  getAutoCompleteItems,
  getAutoCompleteLoading,
  getSearchText,
} from './selectors';

const noItems: readonly AutoCompleteItem[] = [];

/** The prices that match the text of the search field, loaded while it changes. */
export function useAutoComplete() {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  const items = useSelector(getAutoCompleteItems);
  const isLoading = useSelector(getAutoCompleteLoading);
  const error = useSelector(getAutoCompleteError);
  const load = () => void dispatch(fetchAutoComplete(searchText));

  // Before the screen is painted, because it would show the prices of the last text.
  useLayoutEffect(() => {
    if (searchText) dispatch(fetchAutoComplete(searchText));
  }, [dispatch, searchText]);

  return searchText
    ? { searchText, items, isLoading, error, load }
    : { searchText, items: noItems, isLoading: false, error: null, load };
}
