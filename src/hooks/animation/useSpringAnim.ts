import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { animateNextLayout } from '@/platform/drawing/animateNextLayout';
import { useNativeDriver } from '@/platform/drawing/animation';

import { useTabBarContext } from '../context/TabBarVisibilityContext';
import { useRefDirect } from '../useRefDirect';

/** Follows the visibility of the bottom tab bar with a short animation. */
export function useSpringAnim() {
  const { isTabBarVisible } = useTabBarContext();
  const [isBottomBarVisible, setIsBottomBarVisible] = useState(isTabBarVisible);
  const progress = useRefDirect(new Animated.Value(0));

  useEffect(() => {
    const spring = Animated.spring(progress, { toValue: 1, useNativeDriver });
    spring.start(() => {
      setIsBottomBarVisible(isTabBarVisible);
      animateNextLayout();
    });
    return () => {
      spring.stop();
      animateNextLayout();
    };
  }, [isTabBarVisible, progress]);

  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [1, 0],
    extrapolate: 'clamp',
  });
  return { translateY, isBottomBarVisible };
}
