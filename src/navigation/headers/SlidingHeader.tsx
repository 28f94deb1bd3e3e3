import type { StackHeaderProps } from '@react-navigation/stack';
import type { ReactNode } from 'react';
import { Animated } from 'react-native';

type SlidingHeaderProps = Partial<
  Pick<StackHeaderProps, 'styleInterpolator' | 'progress' | 'layout'>
> & { children: ReactNode };

/**
 * Slides a header away with its screen when it is covered by a screen without a header. Stacks do
 * so with their own headers and pass the progress on; tabs have no such screens.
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
