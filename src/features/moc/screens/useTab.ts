import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';

import { createFilterSelectors } from '../selectors';
import { fetchOf } from '../slice';
import type { MOCTab } from '../types';

/** Loads a tab when it is first shown, and again if another tab has changed the day. */
export function useTab(tab: MOCTab) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [isScreenReaderOn] = useAccessibility();
  const barsHeight = useHeaderHeight();
  const { getFilter, getHeaderMetadata } = createFilterSelectors(tab);
  const filter = useSelector(getFilter);
  const metadata = useSelector(getHeaderMetadata);

  const shown = useRef<{ date?: string; isFocused: boolean }>({ isFocused: false });
  useEffect(() => {
    const before = shown.current;
    shown.current = { isFocused, date: isFocused ? filter.date : before.date };
    // While the tab is in front, the effects load it after a change of its filter.
    if (isFocused && !before.isFocused && before.date !== filter.date) {
      dispatch(fetchOf[tab]({ loadType: LoadType.Load }));
    }
  }, [isFocused, filter.date, tab, dispatch]);

  return {
    filter,
    metadata,
    load: (loadType: LoadType) => void dispatch(fetchOf[tab]({ loadType })),
    /** The space for the bars that float over the tab. */
    paddingTop: isScreenReaderOn ? 0 : barsHeight,
  };
}
