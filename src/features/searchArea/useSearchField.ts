import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { setSearchText } from '@/features/search/actions';
import { getSearchText } from '@/features/search/selectors';
import { runOnNextFrame } from '@/platform/device/appLife';
import { straightenQuotes } from '@/utils/straightenQuotes';

/**
 * The text of the search field. A typed letter is shown at once. The search, which has a lot to do
 * for each change, gets the text after that, and only once if several letters follow quickly.
 */
export function useSearchField() {
  const dispatch = useDispatch();
  const searchText = useSelector(getSearchText);
  /** The text that the search has not got yet. */
  const [typed, setTyped] = useState<string>();
  /** The search has the quotes of a phone straightened, which would move the cursor to the end. */
  const [shown, setShown] = useState('');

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

  const type = (text: string) => {
    setShown(text);
    setTyped(text);
  };
  const settledText = straightenQuotes(shown) === searchText ? shown : searchText;
  return { fieldText: typed ?? settledText, searchText, type, tell };
}
