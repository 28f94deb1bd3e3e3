import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { SwipeRowCoordinator } from './SwipeRowCoordinator';

type SwipeRowCloseWrapperProps = PropsWithChildren<{ style?: StyleProp<ViewStyle> }>;

/** Closes every open swipe row when a touch starts anywhere inside; the touch itself goes on. */
export function SwipeRowCloseWrapper({ style, children }: SwipeRowCloseWrapperProps) {
  return (
    <View onTouchStart={handleCloseSwipeRow} style={style}>
      {children}
    </View>
  );
}

const handleCloseSwipeRow = () => {
  requestAnimationFrame(() => SwipeRowCoordinator.closeAll());
};
