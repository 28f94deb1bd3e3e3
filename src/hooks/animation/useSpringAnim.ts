import { useEffect, useState } from 'react';
import { Animated, LayoutAnimation } from 'react-native';

import { useNativeDriver } from '@/platform/drawing/animation';

import { useTabBarContext } from '../context/TabBarVisibilityContext';
import { useRefDirect } from '../useRefDirect';

const animateNextLayout = () =>
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);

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
