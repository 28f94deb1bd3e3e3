import { useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { Text } from '@/components/text/Text';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { usePriceProfileHeaderAnimation } from '@/hooks/header/usePriceProfileHeaderAnimation';
import { useWatchlistHeaderAnimation } from '@/hooks/header/useWatchlistHeaderAnimation';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useRefDirect } from '@/hooks/useRefDirect';
import { t } from '@/i18n/t';
import { announce } from '@/platform/accessibility/screenReader';
import { forceNetworkCheck } from '@/platform/network/reachability';
import { getCurrentOfflineScreen } from '@/store/commonData/selectors';
import { OfflineScreenEnum } from '@/store/commonData/slice';
import { getNetworkState } from '@/store/settings/selectors';
import { logout } from '@/store/user/slice';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type OfflineBarProps = {
  containerStyle?: StyleProp<ViewStyle>;
  hasTabBar: boolean;
  /** With curated watchlists, their page has a taller header. */
  hasCuratedWatchlists: boolean;
};

const CHECK_DELAY_MS = 500;

/** The position of the bar, from the collapsing header of the current screen. */
function useBarTop({ hasTabBar, hasCuratedWatchlists }: OfflineBarProps) {
  const [isScreenReaderOn] = useAccessibility();
  const screen = useSelector(getCurrentOfflineScreen);
  const { headerTopPosition } = useHeaderAnimation(hasTabBar);
  const { headerTopPositionWatchlist } = useWatchlistHeaderAnimation();
  const { headerTopPositionPriceProfile } = usePriceProfileHeaderAnimation();

  if (isScreenReaderOn) return undefined;
  if (screen === OfflineScreenEnum.priceProfile) return headerTopPositionPriceProfile;
  if (screen === OfflineScreenEnum.watchlist && hasCuratedWatchlists) {
    return headerTopPositionWatchlist;
  }
  return headerTopPosition;
}

function useFadeIn() {
  const opacity = useRefDirect(new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.timing(opacity, {
      toValue: 1,
      delay: 200,
      duration: 550,
      easing: Easing.ease,
      // The bar's position is only known in JavaScript.
      useNativeDriver: false,
    });
    animation.start();
    return () => animation.stop();
  }, [opacity]);
  return opacity;
}

/** Shows that the user works offline, and leads back once there is a connection. */
export function OfflineBar(props: OfflineBarProps) {
  const { isOfflineMode } = useOfflineModeInfo();
  return isOfflineMode ? <Bar {...props} /> : null;
}

function Bar({ containerStyle, ...header }: OfflineBarProps) {
  const dispatch = useDispatch();
  const { connected } = useSelector(getNetworkState);
  const [isPending, setPending] = useState(false);
  const top = useBarTop(header);
  const opacity = useFadeIn();

  // Nobody who listens would look at the bar again.
  useEffect(() => {
    if (connected) announce(t('offlineBar.connectionAvailable'));
  }, [connected]);

  const checkConnection = () => {
    setPending(true);
    setTimeout(() => {
      // The result gets into the settings through the reachability listener.
      void forceNetworkCheck()
        .catch(() => false)
        .then(() => setPending(false));
    }, CHECK_DELAY_MS);
  };

  const action = connected
    ? {
        title: t('offlineBar.button.connect'),
        onPress: () => dispatch(logout({ isSessionExpire: true })),
      }
    : { title: t('offlineBar.button.refresh'), onPress: checkConnection };

  return (
    <Animated.View
      {...testIdProps('offline-bar')}
      style={[styles.bar, containerStyle, { top, opacity }]}
    >
      <Text brandColor="headText" numberOfLines={1} style={styles.message} useDarkTheme>
        {t(connected ? 'offlineBar.connectionAvailable' : 'offlineBar.offline')}
      </Text>
      {isPending ? (
        <View style={styles.pending}>
          <Text brandColor="label" useDarkTheme>
            {t('offlineBar.pending')}
          </Text>
          <Loader color={colors.dark.label} />
        </View>
      ) : (
        <Text
          isBold
          brandColor="link"
          containerStyle={styles.action}
          onPress={action.onPress}
          testId="offline-bar-action"
          useDarkTheme
        >
          {action.title}
        </Text>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    height: metrics.offlineBarHeight,
    paddingHorizontal: 2 * metrics.gridStep,
    backgroundColor: colors.dark.snackFill2,
  },
  message: { flexShrink: 1 },
  action: { justifyContent: 'center', height: '100%', paddingLeft: 2 * metrics.gridStep },
  pending: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
});
