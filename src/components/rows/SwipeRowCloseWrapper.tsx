import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { platformName } from '@/platform/device/device';

import { SwipeRowCoordinator } from './SwipeRowCoordinator';

type SwipeRowCloseWrapperProps = PropsWithChildren<{ style?: StyleProp<ViewStyle> }>;

/** Closes every open swipe row when a touch starts anywhere inside; the touch itself goes on. */
export function SwipeRowCloseWrapper({ style, children }: SwipeRowCloseWrapperProps) {
  return (
    <View {...closing} style={style}>
      {children}
    </View>
  );
}

const handleCloseSwipeRow = () => {
  requestAnimationFrame(() => SwipeRowCoordinator.closeAll());
};

/** A browser's mouse makes no touches. */
const closing =
  platformName === 'web'
    ? { onPointerDown: handleCloseSwipeRow }
    : { onTouchStart: handleCloseSwipeRow };
