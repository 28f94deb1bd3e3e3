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

/** The present day of a tab's market. */
export function useMarketDay(tab: MOCTab) {
  const timeZone = useSelector(createFilterSelectors(tab).getTimeZone);
  return useClock((now) => getMarketDay(now, timeZone));
}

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
  const today = useMarketDay(tab);
  const filter = useSelector((state: TradingRoot) => getFilter(state, today));
  const isIdle = useSelector(getIsIdle);
  const load = (loadType: LoadType) => void dispatch(fetchOf[tab]({ loadType }));

  const shownDay = useRef<string>(undefined);
  function turnToDay() {
    const isNewDay = shownDay.current !== filter.date;
    shownDay.current = filter.date;
    return isNewDay;
  }

  const isOutdated = useRef(false);
  const catchUp = () => {
    // An answer that is on its way may be older than the last orders.
    isOutdated.current = !isIdle;
    if (isIdle) load(LoadType.CatchUp);
  };
  useInFront(() => (turnToDay() ? load(LoadType.Load) : catchUp()));
  const followLoad = useEffectEvent(() => {
    if (isFocused && isOutdated.current) catchUp();
  });
  useEffect(() => followLoad(), [isIdle]);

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
