import { useState } from 'react';
import { Animated, StyleSheet, View, type ViewProps } from 'react-native';

// The part of `react-native-screens` that the navigators use. The web build uses it in place of the
// package; see metro.config.js. The package removes a covered screen from the layout, so that the rows
// of its lists have no height, and the lists lose the reader's place.

type ScreenProps = ViewProps & {
  /** 0 while the screen is covered. */
  activityState?: number;
};

/**
 * Keeps sizes and scroll positions, but hides the screen from the eye, the keyboard and the screen
 * reader.
 */
const canKeepLayout = CSS.supports('content-visibility', 'hidden');
const keptStyle: object = { contentVisibility: 'hidden' };

function CoverableScreen({ activityState, style, ...rest }: ScreenProps) {
  const isCovered = activityState === 0;
  const [wasShown, setWasShown] = useState(!isCovered);
  if (!isCovered && !wasShown) setWasShown(true);

  // A screen that has not been visible yet has no scroll position to keep, and its lists need draw
  // no rows.
  const coveredStyle = wasShown && canKeepLayout ? keptStyle : styles.absent;
  return <View {...rest} style={[style, isCovered && coveredStyle]} />;
}

/**
 * `activityState` is an animated value: a stack changes it when its transition has covered the
 * screen.
 */
export const Screen = Animated.createAnimatedComponent(CoverableScreen);
export const ScreenContainer = View;
export const screensEnabled = () => true;

const styles = StyleSheet.create({ absent: { display: 'none' } });
