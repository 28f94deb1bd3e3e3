import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';

import type { TabBarProps, TabRoute } from './tabBarTypes';

const FOCUS_DELAY = 1500;

type Inputs = Pick<TabBarProps, 'forceScroll' | 'autoFocus'> & {
  activeIndex: number;
  routes: readonly TabRoute[];
};

/** Keeps the active tab at the start edge of its strip. */
export function useActiveTabInView({ activeIndex, routes, forceScroll, autoFocus }: Inputs) {
  const scroller = useRef<ScrollView>(null);
  const widths = useRef(new Map<string, number>());
  const [isMeasured, setMeasured] = useState(false);
  const { isPortrait } = useOrientationContext();
  const isFocused = useIsFocused();

  const showActiveTab = useEffectEvent(() => {
    const x = routes
      .slice(0, activeIndex)
      .reduce((sum, { key }) => sum + (widths.current.get(key) ?? 0), 0);
    scroller.current?.scrollTo({ x, animated: true });
  });

  // After another screen was in front, the strip is a new one and starts at its beginning.
  useEffect(() => {
    const timer = setTimeout(() => showActiveTab(), 0);
    return () => clearTimeout(timer);
  }, [activeIndex, routes.length, isMeasured, isPortrait, isFocused, forceScroll]);

  useEffect(() => {
    if (!autoFocus || !isFocused) return;
    const timer = setTimeout(() => showActiveTab(), FOCUS_DELAY);
    return () => clearTimeout(timer);
  }, [activeIndex, autoFocus, isFocused]);

  const saveWidth = (key: string, width: number) => {
    widths.current.set(key, width);
    if (routes.every((route) => widths.current.has(route.key))) setMeasured(true);
  };

  return { scroller, saveWidth };
}
