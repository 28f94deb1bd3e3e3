import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useLoader } from '@/hooks/useLoader';
import { useThemeName } from '@/hooks/useThemeName';
import type { MAIN_ROUTES } from '@/hub/names';

import { useLogin } from '../useLogin';
import { LoginForm } from './LoginForm';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Login]: undefined;
  }
}

/** The first screen while nobody is signed in. */
export function LoginContainer() {
  const { loading, handleLogin, handleLoginWithBiometrics } = useLogin();
  const theme = useThemeName();
  useLoader(loading);

  return (
    <SafeAreaView style={[styles.container, styles[theme]]}>
      <LoginForm onBiometricLoginPress={handleLoginWithBiometrics} onLoginPress={handleLogin} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  dark: { backgroundColor: 'black' },
  light: { backgroundColor: 'white' },
});
