import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useInFront } from '@/hooks/useInFront';
import { useClock } from '@/hooks/useNow';

import { getMarketDay } from '../days';
import { createFilterSelectors, type TradingRoot } from '../selectors';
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
  const metadata = useSelector(getHeaderMetadata);
  const today = useClock((now) => getMarketDay(now, metadata?.Zone));
  const filter = useSelector((state: TradingRoot) => getFilter(state, today));
  const isIdle = useSelector(getIsIdle);
  const load = (loadType: LoadType) => void dispatch(fetchOf[tab]({ loadType }));

  const shownDay = useRef<string>(undefined);
  function turnToDay() {
    const isNewDay = shownDay.current !== filter.date;
    shownDay.current = filter.date;
    return isNewDay;
  }

  useInFront(() => {
    if (turnToDay()) load(LoadType.Load);
    else if (isIdle) load(LoadType.CatchUp);
  });
  const followDay = useEffectEvent(() => {
    // After a change of the tab's own filter, the effects are loading it already.
    if (isFocused && turnToDay() && isIdle) load(LoadType.Load);
  });
  useEffect(() => followDay(), [filter.date]);

  return {
    filter,
    metadata,
    load,
    /** The space for the bars that float over the tab. */
    paddingTop: isScreenReaderOn ? 0 : barsHeight,
  };
}
