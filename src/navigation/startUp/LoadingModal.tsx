import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { Icon } from '@/components/pictures/Icon';
import { useNativeDriver } from '@/platform/drawing/animation';
import { colors } from '@/theme/colors';
import { testIdProps } from '@/utils/testIdProps';

type LoadingModalProps = {
  isLoading?: boolean;
  /** The lighter form: an indicator that lets touches through to the screens below. */
  isActivityIndicator?: boolean;
};

const TURN_MS = 800;

/** Covers the whole app while something is being loaded that nothing else can go on without. */
export function LoadingModal({
  isLoading = false,
  isActivityIndicator = false,
}: LoadingModalProps) {
  const { width, height } = useWindowDimensions();

  if (!isLoading) return null;
  if (isActivityIndicator) return <Loader style={[styles.cover, styles.indicator]} />;

  return (
    <View {...testIdProps('loading-modal-container')} style={[styles.cover, { width, height }]}>
      <View style={styles.backdrop} />
      <Spinner />
    </View>
  );
}

/** Mounted anew for every load, so that each begins with a full turn. */
function Spinner() {
  const [turn] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const spin = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: TURN_MS,
        easing: Easing.linear,
        useNativeDriver,
        isInteraction: false,
      }),
    );
    spin.start();
    return () => spin.stop();
  }, [turn]);

  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <Icon
        accessibilityLabel="loading icon"
        color={colors.white}
        name="Tavrin/spinner"
        size={150}
        testId="loading-modal"
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  indicator: { pointerEvents: 'none' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.black, opacity: 0.6 },
});
