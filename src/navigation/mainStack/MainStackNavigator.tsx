import { DefaultTheme, NavigationContainer, type Theme } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { guardScreen } from '@/components/screen/guardScreen';
import { useNavigationHandlers } from '@/components/sheets/useNavigationHandlers';
import { useAppColors } from '@/hooks/useAppColors';
import { useLoader } from '@/hooks/useLoader';
import { useThemeName } from '@/hooks/useThemeName';
import { useThemeStatusBar } from '@/hooks/useThemeStatusBar';
import { isReadyRef, navigationRef, type RootNavigation } from '@/hub/NavigationService';
import { runAfterInteractions } from '@/platform/device/appLife';
import { platformName } from '@/platform/device/device';
import { getImportantForAccessibility } from '@/store/commonData/selectors';

import { useStackScreenOptions } from '../headers/useStackScreenOptions';
import { useBrowserBack } from '../hooks/useBrowserBack';
import { useNavHandler } from '../hooks/useNavHandler';
import type { SignedInNavigation } from '../signedInNavigation';
import { LoadingModal } from '../startUp/LoadingModal';
import { useGate } from './useGate';
import { useMainRoutes } from './useMainRoutes';

const Stack = createStackNavigator();

/** Registers the root container for code that navigates without a navigator of its own. */
const rootContainer = {
  navigatorName: 'global',
  handleSaveRef: (container: RootNavigation | null) => {
    navigationRef.current = container;
  },
  handleReady: () => {
    isReadyRef.current = true;
  },
};

/** A component of its own, so that showing it does not redraw the screens. */
function AppLoader() {
  const { isLoading, isActivityIndicator } = useLoader();
  return <LoadingModal isActivityIndicator={isActivityIndicator} isLoading={isLoading} />;
}

type MainStackNavigatorProps = {
  /** False while the app still prepares itself behind the splash. */
  isReady: boolean;
  /** Undefined until it is loaded; a signed-in user sees the splash until then. */
  signedIn: SignedInNavigation | undefined;
  /** Called once the first screen after the splash is drawn. */
  onStarted: () => void;
};

/** The root of all navigation: which group of screens the user may see, and the screens in it. */
export function MainStackNavigator({ isReady, signedIn, onStarted }: MainStackNavigatorProps) {
  const colors = useAppColors();
  const isDark = useThemeName() === 'dark';
  const isImportantForAccessibility = useSelector(getImportantForAccessibility);
  const screenOptions = useStackScreenOptions();
  const { gate, finishSplash } = useGate(isReady, signedIn);
  const routes = useMainRoutes(gate, finishSplash, signedIn);
  const { handleSaveRef, handleReady, handleStateChange } = useNavigationHandlers(rootContainer);
  useThemeStatusBar(isReady);
  useNavHandler();
  useBrowserBack();

  const isStarted = gate !== 'splash';
  useEffect(
    () => (isStarted ? runAfterInteractions(onStarted) : undefined),
    [isStarted, onStarted],
  );

  // Without a working sign-in the app is useless, so its failure goes to the app's own boundary,
  // which offers to start again.
  const screenLayout = gate === 'signIn' ? undefined : guardScreen;

  const theme: Theme = {
    ...DefaultTheme,
    dark: isDark,
    colors: {
      primary: colors.accent,
      background: colors.background,
      card: colors.panel,
      text: colors.headText,
      border: colors.border2,
      notification: colors.accent,
    },
  };

  return (
    <View role={platformName === 'web' ? 'main' : undefined} style={styles.fill}>
      <View
        importantForAccessibility={isImportantForAccessibility ? 'auto' : 'no-hide-descendants'}
        style={styles.fill}
      >
        <NavigationContainer
          // The headers set it: names of routes are not meant for readers.
          documentTitle={{ enabled: false }}
          // Lets code without a navigator open screens of nested navigators by their names.
          navigationInChildEnabled
          onReady={handleReady}
          onStateChange={handleStateChange}
          ref={handleSaveRef}
          theme={theme}
        >
          <Stack.Navigator screenLayout={screenLayout} screenOptions={screenOptions}>
            {routes.map((route) => (
              <Stack.Screen key={route.name} {...route} />
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </View>
      {/* Hides the screens from a screen reader, and so must not be one of them. */}
      <AppLoader />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
