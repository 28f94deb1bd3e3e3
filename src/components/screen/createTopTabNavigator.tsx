import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ParamListBase } from '@react-navigation/native';
import type { ComponentProps } from 'react';
import { useWindowDimensions } from 'react-native';

import { guardScreen } from './guardScreen';

/** Pages side by side, under a `TabBar`. The back button leaves them all at once. */
export function createTopTabNavigator<Routes extends ParamListBase = ParamListBase>() {
  const { Navigator, Screen } = createMaterialTopTabNavigator<Routes>();

  function TopTabNavigator(props: ComponentProps<typeof Navigator>) {
    const { width, height } = useWindowDimensions();
    return (
      <Navigator
        backBehavior="none"
        // A pager that is as high as the window need not be drawn again when it has been measured.
        initialLayout={{ width, height }}
        // By itself each pager closes the keyboard when it is first drawn and whenever its width
        // changes, even one out of sight, and so takes the field from under somebody's typing.
        keyboardDismissMode="on-drag"
        screenLayout={guardScreen}
        {...props}
      />
    );
  }

  return { Navigator: TopTabNavigator, Screen };
}
