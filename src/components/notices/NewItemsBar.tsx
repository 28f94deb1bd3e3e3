import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { useRefDirect } from '@/hooks/useRefDirect';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { useNativeDriver } from '@/platform/drawing/animation';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type NewItemsBarProps = {
  visible: boolean;
  onPress?: () => void;
  /** The text to show. */
  children?: ReactNode;
};

const DURATION = 100;

/** The floating pill near the top of a live list that tells that new items have arrived. */
export function NewItemsBar({ visible, onPress, children }: NewItemsBarProps) {
  const styles = useThemeStyle(styleCreator);
  const progress = useRefDirect(new Animated.Value(0));
  const [isShown, setIsShown] = useState(visible);
  if (visible && !isShown) setIsShown(true);

  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: DURATION,
      easing: Easing.elastic(0.85),
      useNativeDriver,
    });
    animation.start(({ finished }) => {
      if (finished && !visible) setIsShown(false);
    });
    return () => animation.stop();
  }, [visible, progress]);

  if (!isShown) return null;

  const opacity = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [0.5, 1],
    extrapolate: 'clamp',
  });
  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [-50, 0],
    extrapolate: 'clamp',
  });

  return (
    <View pointerEvents="box-none" style={styles.layer}>
      <Animated.View style={[styles.pill, { opacity, transform: [{ translateY }] }]}>
        <PressArea accessibilityRole="button" onPress={onPress} style={styles.button}>
          <Text style={styles.text}>{children}</Text>
        </PressArea>
      </Animated.View>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    layer: {
      position: 'absolute',
      top: 2 * metrics.gridStep + 30,
      zIndex: 1,
      alignItems: 'center',
      width: '100%',
    },
    pill: {
      borderRadius: 16,
      backgroundColor: colors.filterFill,
      boxShadow: `0 4px 4px ${colors.shadow1}`,
    },
    button: { paddingHorizontal: 2 * metrics.gridStep, paddingVertical: metrics.gridStep },
    text: { fontSize: 14, color: colors.link },
    text_$tablet: { fontSize: 16, color: colors.link },
  });
