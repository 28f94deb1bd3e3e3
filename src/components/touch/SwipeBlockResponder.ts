import { PanResponder } from 'react-native';

/**
 * Keeps every drag inside the view that spreads `panHandlers` on itself, so that no swipeable
 * container around it takes the gesture.
 */
export const SwipeBlockResponder = PanResponder.create({
  onStartShouldSetPanResponder: () => true,
  onStartShouldSetPanResponderCapture: () => true,
  onMoveShouldSetPanResponder: () => true,
  onMoveShouldSetPanResponderCapture: () => true,
  onShouldBlockNativeResponder: () => true,
  onPanResponderTerminationRequest: () => false,
});
