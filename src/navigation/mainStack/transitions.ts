import {
  HeaderStyleInterpolators,
  type StackCardStyleInterpolator,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import { Animated } from 'react-native';

/** Stays faint while half open and brightens towards the end; fades out evenly. */
export const fade: StackCardStyleInterpolator = ({ current, closing }) => {
  const opening = current.progress.interpolate({
    inputRange: [0, 0.5, 0.9, 1],
    outputRange: [0, 0.25, 0.7, 1],
    extrapolate: 'clamp',
  });
  // `closing` is 0 or 1: it picks one of the two.
  const notClosing = closing.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  const opacity = Animated.add(
    Animated.multiply(closing, current.progress),
    Animated.multiply(notClosing, opening),
  );
  return { cardStyle: { opacity } };
};

export const fadeTransition: StackNavigationOptions = {
  animation: 'default',
  cardStyleInterpolator: fade,
  headerStyleInterpolator: HeaderStyleInterpolators.forFade,
  transitionSpec: {
    open: { animation: 'timing', config: { duration: 600 } },
    close: { animation: 'timing', config: { duration: 300 } },
  },
};
