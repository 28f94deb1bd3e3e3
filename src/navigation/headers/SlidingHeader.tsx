import type { StackHeaderProps } from '@react-navigation/stack';
import type { ReactNode } from 'react';
import { Animated } from 'react-native';

type SlidingHeaderProps = Partial<
  Pick<StackHeaderProps, 'styleInterpolator' | 'progress' | 'layout'>
> & { children: ReactNode };

/**
 * Moves a header out of sight with its screen when one without a header covers that. A stack does
 * so with its own headers, and tells others how; tabs have no such screens.
 */
export function SlidingHeader({
  styleInterpolator,
  progress,
  layout,
  children,
}: SlidingHeaderProps) {
  if (!styleInterpolator || !progress || !layout) return children;
  const { backgroundStyle } = styleInterpolator({
    current: { progress: progress.current },
    next: progress.next && { progress: progress.next },
    direction: 'ltr',
    layouts: { header: layout, screen: layout },
  });
  const transform = backgroundStyle?.transform;
  return <Animated.View style={{ transform }}>{children}</Animated.View>;
}
