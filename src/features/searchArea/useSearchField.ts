import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { setSearchText } from '@/features/search/actions';
import { getSearchText } from '@/features/search/selectors';
import { runOnNextFrame } from '@/platform/device/appLife';

/**
 * What stands in the search field. A letter shows at once; the search, which has much to do with
 * each, hears of it when it is on screen, and once of letters that come faster than that.
 */
export function useSearchField() {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  /** What the search has not heard yet. */
  const [typed, setTyped] = useState<string>();

  const tell = () => {
    if (typed === undefined) return;
    dispatch(setSearchText(typed));
    setTyped(undefined);
  };

  const tellLatest = useEffectEvent(tell);
  useEffect(() => {
    // What runs in a frame runs before its picture: the search waits for the end of it.
    if (typed !== undefined) runOnNextFrame(() => setTimeout(() => tellLatest()));
  }, [typed]);
  useEffect(() => () => tellLatest(), []);

  return { fieldText: typed ?? searchText, searchText, type: setTyped, tell };
}
