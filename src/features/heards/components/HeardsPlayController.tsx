import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { floatingButtonStyle } from '@/components/buttons/floatingButtonStyle';
import { useFloatingPlace } from '@/components/buttons/useFloatingPlace';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { useRefDirect } from '@/hooks/useRefDirect';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { impactLight } from '@/platform/device/haptics';
import { useNativeDriver } from '@/platform/drawing/animation';
import type { Palette } from '@/theme/colors';
import { testIdProps } from '@/utils/testIdProps';

import type { FlowState } from '../createLiveList';

type HeardsPlayControllerProps = {
  state: FlowState;
  /** The number of heards that are held back. */
  newCount: number;
  /** Called with the new state. */
  onToggle: (state: FlowState) => void;
};

const DURATION = 300;
const HIGHEST_COUNT = 99;

/** The values in the middle of each animation; it starts and ends at rest. */
const CounterPress = { scale: 0.85, opacity: 0.85 };
const CounterChange = { scale: 1.15, opacity: 0.6 };

function pulse(progress: Animated.Value) {
  progress.setValue(0);
  Animated.timing(progress, { toValue: 1, duration: DURATION, useNativeDriver }).start();
}

function toPulseStyle(progress: Animated.Value, peak: typeof CounterPress) {
  const reach = (value: number) =>
    progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, value, 1] });
  return { opacity: reach(peak.opacity), transform: [{ scale: reach(peak.scale) }] };
}

/** The floating button that pauses live heards and lets them in again. */
export function HeardsPlayController({ state, newCount, onToggle }: HeardsPlayControllerProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const place = useFloatingPlace(1);
  const pressing = useRefDirect(new Animated.Value(0));
  const counting = useRefDirect(new Animated.Value(0));

  const isPaused = state === 'pause';
  const hasWaiting = isPaused && newCount > 0;
  const count = newCount > HIGHEST_COUNT ? `${HIGHEST_COUNT}+` : String(newCount);
  const playIcon = hasWaiting ? 'Ionicons/play' : 'Ionicons/play-outline';
  const playLabel = hasWaiting ? `play ${count} new heards` : 'play';

  const counted = useRef(newCount);
  useEffect(() => {
    if (isPaused && newCount !== counted.current) pulse(counting);
    counted.current = newCount;
  }, [isPaused, newCount, counting]);

  const handlePress = () => {
    pulse(pressing);
    impactLight();
    onToggle(isPaused ? 'play' : 'pause');
  };

  return (
    <Animated.View style={[styles.frame, place, toPulseStyle(counting, CounterChange)]}>
      <PressArea
        // Its label says what it does. With a state, running heards would be "pause, on".
        {...testIdProps('heards-controller-button')}
        accessibilityLabel={isPaused ? playLabel : 'pause'}
        accessibilityRole="button"
        onPress={handlePress}
        style={[styles.button, toPulseStyle(pressing, CounterPress)]}
      >
        <Icon
          color={hasWaiting ? colors.link : colors.label}
          name={isPaused ? playIcon : 'Ionicons/pause'}
          size={32}
        />
        {hasWaiting && (
          <View style={styles.badge}>
            <Text isBold brandColor="flashTagText" type="small">
              {count}
            </Text>
          </View>
        )}
      </PressArea>
    </Animated.View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    frame: { position: 'absolute', zIndex: 16 },
    button: floatingButtonStyle(colors),
    badge: {
      position: 'absolute',
      top: 8,
      left: 12,
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: 18,
      height: 18,
      paddingHorizontal: 4,
      borderRadius: 8,
      backgroundColor: colors.accent,
    },
  });
