import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { getSelectedTabName } from '@/features/bookmarks/selectors';
import { setSelectedBookmarkTab } from '@/features/bookmarks/slice';

/** Opens the tab of what was saved last, once; called by the tabs that can open first. */
export function useRequestedTab(ownTab: string) {
  const dispatch = useDispatch();
  const { jumpTo } = useNavigation<{ jumpTo: (tab: string) => void }>();
  const isFocused = useIsFocused();
  const requestedTab = useSelector(getSelectedTabName);

  useEffect(() => {
    if (!isFocused || !requestedTab) return;
    if (requestedTab !== ownTab) jumpTo(requestedTab);
    dispatch(setSelectedBookmarkTab());
  }, [isFocused, requestedTab, ownTab, jumpTo, dispatch]);
}
