import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { setSearchText } from '@/features/search/actions';
import { getSearchText } from '@/features/search/selectors';
import { runOnNextFrame } from '@/platform/device/appLife';

/**
 * The text of the search field. A typed letter is shown at once. The search, which has a lot to do
 * for each change, gets the text after that, and only once if several letters follow quickly.
 */
export function useSearchField() {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  /** The text that the search has not got yet. */
  const [typed, setTyped] = useState<string>();

  const tell = () => {
    if (typed === undefined) return;
    dispatch(setSearchText(typed));
    setTyped(undefined);
  };

  const tellLatest = useEffectEvent(tell);
  useEffect(() => {
    // A frame callback runs before the frame is drawn, so the search waits until after it.
    if (typed !== undefined) runOnNextFrame(() => setTimeout(() => tellLatest()));
  }, [typed]);
  useEffect(() => () => tellLatest(), []);

  return { fieldText: typed ?? searchText, searchText, type: setTyped, tell };
}
