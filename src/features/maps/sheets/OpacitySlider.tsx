import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { sliderKeys } from '@/platform/accessibility/sliderKeys';

type OpacitySliderProps = {
  layerName: string;
  /** In percent, like all values here. */
  initialOpacity: number;
  onChange: (opacity: number) => void;
  onRelease: (opacity: number) => void;
};

const POINTS_PER_PERCENT = 4;
const STEP = 10;
const actions = [{ name: 'increment' }, { name: 'decrement' }];

export function OpacitySlider({
  layerName,
  initialOpacity,
  onChange,
  onRelease,
}: OpacitySliderProps) {
  const colors = useAppColors();
  const [opacity, setOpacity] = useState(initialOpacity);
  const drag = useRef({ pageX: 0, start: 0, now: initialOpacity });

  function moveTo(wanted: number) {
    const now = Math.round(Math.min(100, Math.max(0, wanted)));
    setOpacity(now);
    onChange(now);
    return now;
  }
  const release = () => onRelease(drag.current.now);
  const step = (by: number) => onRelease(moveTo(opacity + by * STEP));

  return (
    <View style={styles.row}>
      <Icon color={colors.label} name="Tavrin/empty_droplet" size={16} />
      <View style={[styles.track, { backgroundColor: colors.label }]}>
        <View style={[styles.filled, { width: `${opacity}%`, backgroundColor: colors.accent }]} />
        <View
          {...accessibilityProps({
            accessible: true,
            accessibilityRole: 'adjustable',
            accessibilityLabel: layerName,
            accessibilityValue: { min: 0, max: 100, now: opacity },
          })}
          {...sliderKeys(step)}
          accessibilityActions={actions}
          onAccessibilityAction={({ nativeEvent }) =>
            step(nativeEvent.actionName === 'increment' ? 1 : -1)
          }
          onResponderGrant={({ nativeEvent: { pageX } }) => {
            drag.current = { pageX, start: opacity, now: opacity };
            // Keeps the list from taking the touch.
            return true;
          }}
          onResponderMove={({ nativeEvent }) => {
            const { start, pageX } = drag.current;
            drag.current.now = moveTo(start + (nativeEvent.pageX - pageX) / POINTS_PER_PERCENT);
          }}
          onResponderRelease={release}
          onResponderTerminate={release}
          onResponderTerminationRequest={() => false}
          onStartShouldSetResponder={() => true}
          style={[styles.grip, { left: `${opacity}%` }]}
        >
          <View style={[styles.handle, { backgroundColor: colors.accent }]} />
        </View>
      </View>
      <Icon color={colors.label} name="FontAwesome6/droplet" size={16} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 44 },
  track: { flex: 1, height: 5, marginHorizontal: 15, borderRadius: 3 },
  filled: { height: 5, borderRadius: 3 },
  grip: { position: 'absolute', top: -19.5, marginLeft: -22, padding: 12 },
  handle: { width: 20, height: 20, borderRadius: 10 },
});
