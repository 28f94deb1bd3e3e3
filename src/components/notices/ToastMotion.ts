import { Animated, PanResponder } from 'react-native';

import { useNativeDriver } from '@/platform/drawing/animation';

const FADE_DURATION = 300;
const DISMISS_DISTANCE = 40;

/** Fades the toast and lets a finger drag it down. */
export class ToastMotion {
  readonly opacity = new Animated.Value(0);
  readonly dragOffset = new Animated.Value(0);

  readonly panHandlers = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderMove: (_event, { dy }) => {
      if (dy > 0) this.dragOffset.setValue(dy);
      if (dy > DISMISS_DISTANCE) this.hide();
    },
    onPanResponderRelease: (_event, { dy }) => {
      if (dy > DISMISS_DISTANCE) this.hide();
    },
  }).panHandlers;

  constructor(private readonly onHidden: () => void) {}

  show() {
    // Ends a running fade, which puts the toast back in its place.
    this.opacity.setValue(1);
  }

  hide() {
    Animated.timing(this.opacity, {
      toValue: 0,
      duration: FADE_DURATION,
      useNativeDriver,
    }).start(() => {
      this.onHidden();
      this.dragOffset.setValue(0);
    });
  }
}
