import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

export type PanZoomViewProps = {
  /** Size of the frame and, at rest, of what it holds. */
  width: number;
  height: number;
  children: ReactNode;
};

const MIN_SCALE = 0.4;
const MAX_SCALE = 8;
const TAP_SCALE = 2.5;
/** A single finger moves the screen around the frame, unless another touch came this recently. */
const TOUCH_INTERVAL = 1000;

/** How far the content may be moved before an edge shows inside the frame. */
function clampShift(shift: number, scale: number, size: number) {
  'worklet';
  const reach = Math.max(0, ((scale - 1) * size) / 2);
  return Math.min(reach, Math.max(-reach, shift));
}

/** Whether this touch soon follows one that was ignored; if not, it is ignored itself. */
function follows(ignoredTouchAt: SharedValue<number>) {
  'worklet';
  const now = Date.now();
  const isSoon = now - ignoredTouchAt.get() < TOUCH_INTERVAL;
  if (!isSoon) ignoredTouchAt.set(now);
  return isSoon;
}

/** A frame whose content can be pinched, moved and double-tapped. */
export function PanZoomView({ width, height, children }: PanZoomViewProps) {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const start = useSharedValue({ scale: 1, x: 0, y: 0 });
  const ignoredTouchAt = useSharedValue(0);

  const keepStart = () => {
    'worklet';
    start.set({ scale: scale.get(), x: x.get(), y: y.get() });
  };

  const pinch = Gesture.Pinch()
    .onStart(keepStart)
    .onUpdate((event) => {
      const from = start.get();
      const next = Math.min(MAX_SCALE, Math.max(MIN_SCALE, from.scale * event.scale));
      // The point between the fingers stays in its place.
      const focalX = event.focalX - width / 2;
      const focalY = event.focalY - height / 2;
      const growth = next / from.scale;
      scale.set(next);
      x.set(clampShift(focalX - (focalX - from.x) * growth, next, width));
      y.set(clampShift(focalY - (focalY - from.y) * growth, next, height));
    });

  const pan = Gesture.Pan()
    .manualActivation(true)
    .onTouchesDown((event, manager) => {
      const isTaken = event.numberOfTouches > 1 || scale.get() > 1 || follows(ignoredTouchAt);
      if (!isTaken) manager.fail();
    })
    // Not before: a finger that only taps must not hold the picture.
    .onTouchesMove((_event, manager) => manager.activate())
    .onStart(keepStart)
    .onUpdate((event) => {
      const from = start.get();
      x.set(clampShift(from.x + event.translationX, scale.get(), width));
      y.set(clampShift(from.y + event.translationY, scale.get(), height));
    });

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(TOUCH_INTERVAL)
    .onEnd((event) => {
      const isEnlarged = scale.get() > 1;
      const next = isEnlarged ? 1 : TAP_SCALE;
      const shift = (touch: number, size: number) =>
        isEnlarged ? 0 : clampShift((size / 2 - touch) * (next - 1), next, size);
      scale.set(withTiming(next));
      x.set(withTiming(shift(event.x, width)));
      y.set(withTiming(shift(event.y, height)));
    });

  const motion = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));

  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, pan, doubleTap)}>
      <View style={[styles.frame, { width, height }]}>
        <Animated.View renderToHardwareTextureAndroid style={motion}>
          {children}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
