import { useEffect, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { useBarHeight } from '@/hooks/header/useHeaderHeight';
import { eventBus } from '@/hub/eventBus';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { NavigationService, navigationRef } from '@/hub/NavigationService';
import { hasTabBar as showsTabBar } from '@/hub/routeStateHelpers';
import { getOffileBarExtraStyle } from '@/store/commonData/selectors';
import { metrics } from '@/theme/metrics';

import { OfflineBar } from './OfflineBar';

const SIGN_IN_ROUTES: readonly string[] = [MAIN_ROUTES.Login, MAIN_ROUTES.ForgotPassword];

type OfflineBarContainerProps = {
  /** Whether the user has curated watchlists. */
  selectHasCuratedWatchlists: (state: never) => boolean;
};

/** Places the offline bar below the header of every screen after sign-in. */
export function OfflineBarContainer({ selectHasCuratedWatchlists }: OfflineBarContainerProps) {
  const hasCuratedWatchlists = useSelector(selectHasCuratedWatchlists);
  const { top: topInset } = useSafeAreaInsets();
  const headerHeight = useBarHeight();
  const extraStyle = useSelector(getOffileBarExtraStyle);
  const [{ isVisible, hasHeader, hasTabBar }, setPlace] = useState({
    isVisible: false,
    hasHeader: true,
    hasTabBar: false,
  });

  useEffect(() => {
    const findPlace = () => {
      const route = NavigationService.getCurrentRoute();
      const state = NavigationService.getState();
      setPlace({
        isVisible: route !== null && !SIGN_IN_ROUTES.includes(route.name),
        // Workspaces begin at the top, where they leave room for the bar.
        hasHeader: route?.name !== MENU_ROUTES.Workspace,
        hasTabBar: state !== undefined && showsTabBar(state),
      });
    };
    // A screen can also report later that it has something below its header.
    let stopFollowing: (() => void) | undefined;
    const follow = () => {
      stopFollowing?.();
      stopFollowing = navigationRef.current?.addListener('state', findPlace);
      findPlace();
    };
    // The screens may be mounted before the bar.
    follow();
    const leave = eventBus.subscribeNavStateChange(follow);
    return () => {
      leave();
      stopFollowing?.();
    };
  }, []);

  if (!isVisible) return null;

  const belowHeader = headerHeight + (hasTabBar ? metrics.tabBarHeight : 0) + extraStyle.top;
  return (
    <OfflineBar
      containerStyle={{ marginTop: hasHeader ? belowHeader : topInset }}
      hasCuratedWatchlists={hasCuratedWatchlists}
      hasTabBar={hasTabBar}
    />
  );
}
