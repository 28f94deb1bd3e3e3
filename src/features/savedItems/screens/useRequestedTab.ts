import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { getSelectedTabName } from '@/features/bookmarks/selectors';
import { setSelectedBookmarkTab } from '@/features/bookmarks/slice';

type Tabs = { jumpTo: (tab: string) => void; getState: () => { routeNames: string[] } };

/** Opens the tab of the last saved item, once. */
export function useRequestedTab(ownTab: string) {
  const dispatch = useDispatch();
  const { jumpTo, getState } = useNavigation<Tabs>();
  const isFocused = useIsFocused();
  const requestedTab = useSelector(getSelectedTabName);

  useEffect(() => {
    if (!isFocused || !requestedTab) return;
    if (requestedTab !== ownTab && getState().routeNames.includes(requestedTab))
      jumpTo(requestedTab);
    dispatch(setSelectedBookmarkTab());
  }, [isFocused, requestedTab, ownTab, jumpTo, getState, dispatch]);
}
