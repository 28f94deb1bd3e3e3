import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useInFront } from '@/hooks/useInFront';

import { createFilterSelectors } from '../selectors';
import { fetchOf } from '../slice';
import type { MOCTab } from '../types';

/**
 * Loads a tab when it is first shown and when its day has changed, be it by another tab or because
 * the day is over. When its reader comes back, it is brought up to date.
 */
export function useTab(tab: MOCTab) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [isScreenReaderOn] = useAccessibility();
  const barsHeight = useHeaderHeight();
  const { getFilter, getHeaderMetadata, getIsIdle } = createFilterSelectors(tab);
  const filter = useSelector(getFilter);
  const metadata = useSelector(getHeaderMetadata);
  const isIdle = useSelector(getIsIdle);
  const load = (loadType: LoadType) => void dispatch(fetchOf[tab]({ loadType }));

  const shown = useRef<{ date?: string; isFocused: boolean }>({ isFocused: false });
  const loadDay = useEffectEvent(() => {
    const before = shown.current;
    shown.current = { isFocused, date: isFocused ? filter.date : before.date };
    // While the tab is in front, the effects load it after a change of its filter.
    const isLoading = before.isFocused && !isIdle;
    if (isFocused && before.date !== filter.date && !isLoading) load(LoadType.Load);
  });
  useInFront((isReturn) => isReturn && load(LoadType.CatchUp));
  useEffect(() => loadDay(), [isFocused, filter.date]);

  return {
    filter,
    metadata,
    load,
    /** The space for the bars that float over the tab. */
    paddingTop: isScreenReaderOn ? 0 : barsHeight,
  };
}
