import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ParamListBase } from '@react-navigation/native';
import type { ComponentProps } from 'react';
import { useWindowDimensions } from 'react-native';

import { dropNextClick } from '../touch/dropNextClick';
import { guardScreen } from './guardScreen';

/** Pages side by side, under a `TabBar`. The back button leaves them all at once. */
export function createTopTabNavigator<Routes extends ParamListBase = ParamListBase>() {
  const { Navigator, Screen } = createMaterialTopTabNavigator<Routes>();

  type Props = ComponentProps<typeof Navigator>;
  type Listeners = Exclude<Props['screenListeners'], (...given: never[]) => unknown>;

  function TopTabNavigator({
    screenListeners,
    ...props
  }: Omit<Props, 'screenListeners'> & { screenListeners?: Listeners }) {
    const { width, height } = useWindowDimensions();
    return (
      <Navigator
        backBehavior="none"
        // With the window's size to start from, the pager need not be drawn again after it has been
        // measured.
        initialLayout={{ width, height }}
        // The default closes the keyboard whenever a pager is first drawn or changes its width,
        // even one that is not in front, and so interrupts the user's typing.
        keyboardDismissMode="on-drag"
        screenLayout={guardScreen}
        {...props}
        // Otherwise, releasing the mouse would press what the page has brought under it.
        screenListeners={{ swipeStart: dropNextClick, ...screenListeners }}
      />
    );
  }

  return { Navigator: TopTabNavigator, Screen };
}
