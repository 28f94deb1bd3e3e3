import type { StackHeaderProps } from '@react-navigation/stack';
import type { ReactNode } from 'react';

import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useTopic } from '@/hooks/useTopic';
import type { ScreenNavigation } from '@/hub/routes';

import { SlidingHeader } from './SlidingHeader';

type GuardedRoute = {
  route: { name: string; params?: object };
  navigation: Pick<ScreenNavigation, 'goBack'>;
  /** The screen is a tab of the dashboard, and so has no back button. */
  isTab: boolean;
};

/**
 * Stands in for a part that failed. When the user presses "Retry" on the screen, the part gets
 * another try, too.
 */
function LeftOut({ onRetry, children }: { onRetry: () => void; children: ReactNode }) {
  useTopic('fault-retry', onRetry);
  return children;
}

/**
 * Headers are drawn outside of their screen's error boundary. If a part of the header fails, it is
 * left out, and the back button stays.
 */
export function guardHeader(
  options: HeaderOptions,
  { route, navigation, isTab }: GuardedRoute,
): HeaderOptions {
  const guard =
    <Args extends unknown[]>(draw: (...args: Args) => ReactNode, fallback: ReactNode = null) =>
    (...args: Args) => (
      <ErrorBoundary
        name={`${route.name} header`}
        renderFallback={(retry) => <LeftOut onRetry={retry}>{fallback}</LeftOut>}
        resetKey={route.params}
      >
        {draw(...args)}
      </ErrorBoundary>
    );

  const back = <HeaderBackButton canGoBack={!isTab} onPress={() => navigation.goBack()} />;
  const { header, headerLeft, headerTitle, headerRight } = options;
  const guardedHeader = header && guard(header, <ScreenHeader hasShadow headerLeft={back} />);
  return {
    ...options,
    ...(guardedHeader && {
      header: (props?: Partial<StackHeaderProps>) => (
        <SlidingHeader {...props}>{guardedHeader()}</SlidingHeader>
      ),
    }),
    ...(headerLeft && { headerLeft: guard(headerLeft, back) }),
    ...(typeof headerTitle === 'function' && { headerTitle: guard(headerTitle) }),
    ...(headerRight && { headerRight: guard(headerRight) }),
  };
}
