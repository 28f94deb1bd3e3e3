import { type ParamListBase, type RouteProp, useIsFocused } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';

import { Loader } from '../feedback/Loader';
import { SafeAreaViewHOC } from './SafeAreaViewHOC';

type LazyScreenProps = { route: RouteProp<ParamListBase>; [name: string]: unknown };

/** Draws the route's real screen only while the route is in front. */
function FocusedScreen(props: LazyScreenProps) {
  const isFocused = useIsFocused();
  const { ScreenComponent } = (props.route.params ?? {}) as {
    ScreenComponent?: ComponentType<LazyScreenProps>;
  };

  if (!isFocused || !ScreenComponent) return <Loader style={styles.fill} />;
  return <ScreenComponent {...props} />;
}

export const LazyScreen = SafeAreaViewHOC(FocusedScreen);

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
