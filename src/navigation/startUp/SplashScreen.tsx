import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { LogoImage } from '@/components/pictures/LogoImage';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeName } from '@/hooks/useThemeName';
import type { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { useNativeDriver } from '@/platform/drawing/animation';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type SplashParams = {
  /** Called once the logos have faded in. */
  onSplashFinished: () => void;
};

const FADE_MS = 300;
const PAUSE_MS = 100;

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Splash]: SplashParams;
  }
}

/** Shown while the app gets ready. */
export function SplashScreen({ route }: ScreenProps<typeof MAIN_ROUTES.Splash>) {
  const { isTablet } = useTabletContext();
  const { isLandScape, unlockAllOrientations } = useOrientationContext();
  const theme = useThemeName();
  const isFlat = isLandScape && !isTablet;
  const [opacity] = useState(() => new Animated.Value(0));

  const start = useEffectEvent(unlockAllOrientations);
  const finish = useEffectEvent(() => route.params.onSplashFinished());

  useEffect(() => {
    start();
    let pause: ReturnType<typeof setTimeout> | undefined;
    const fade = Animated.timing(opacity, {
      toValue: 1,
      duration: FADE_MS,
      useNativeDriver,
      isInteraction: false,
    });
    fade.start(({ finished }) => {
      if (finished) pause = setTimeout(() => finish(), PAUSE_MS);
    });
    return () => {
      fade.stop();
      clearTimeout(pause);
    };
  }, [opacity]);

  return (
    <SafeAreaView style={[styles.container, styles[theme]]}>
      <Animated.View style={[styles.center, isFlat && styles.centerFlat, { opacity }]}>
        <LogoImage
          {...testIdProps('splash-logo')}
          isHeader={false}
          style={[styles.logo, isFlat && styles.logoFlat]}
          variant="3"
        />
      </Animated.View>
      <Animated.View style={!isTablet && { opacity }}>
        <View style={[styles.top, isFlat && styles.topFlat, isTablet && styles.topTablet]}>
          <LogoImage
            {...testIdProps('splash-logo-top')}
            importantForAccessibility="no"
            isHeader={false}
            style={styles.topLogo}
            variant="1"
          />
        </View>
      </Animated.View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  // The same backgrounds as those of the sign-in form and of the system's splash.
  light: { backgroundColor: colors.white },
  dark: { backgroundColor: colors.black },
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  centerFlat: { paddingTop: 20 * metrics.gridStep },
  logo: { width: '70%', height: undefined, aspectRatio: 4.6 },
  logoFlat: { width: '40%' },
  top: { width: '30%', maxWidth: '60%', aspectRatio: 1, padding: 2 * metrics.gridStep },
  topFlat: { width: '15%', maxWidth: '30%' },
  topTablet: { width: 239, height: 239, padding: 4 * metrics.gridStep },
  topLogo: { width: '100%', height: '100%' },
});
