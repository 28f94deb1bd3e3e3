import { useSelector } from 'react-redux';

import { BiometricPreferenceScreen } from '@/auth/screens/BiometricPreferenceScreen';
import { ForgotPasswordScreen } from '@/auth/screens/ForgotPasswordScreen';
import { LoginContainer } from '@/auth/screens/LoginContainer';
import { NoAccessUserScreen } from '@/auth/screens/NoAccessUserScreen';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { getStartTab } from '@/store/settings/selectors';

import { useHeaderSetting } from '@/components/screen/useHeaderSetting';
import { type MountedRoute, mountOwn } from '../mountOwn';
import type { SignedInNavigation } from '../signedInNavigation';
import { SplashScreen } from '../startUp/SplashScreen';
import { UpdateRequiredScreen } from '../startUp/UpdateRequiredScreen';
import { type MainRouteConfig, withoutHeader } from './mainRoute';
import { fadeTransition } from './transitions';
import type { Gate } from './useGate';

const bare = (route: MountedRoute): MainRouteConfig => ({ ...route, options: withoutHeader });

/**
 * The screens of the main stack for the current gate. There are no others in the stack, so the user
 * cannot go back past a gate.
 */
export function useMainRoutes(
  gate: Gate,
  finishSplash: () => void,
  signedIn: SignedInNavigation | undefined,
): MainRouteConfig[] {
  const startTab = useSelector(getStartTab);
  const headerSetting = useHeaderSetting();

  if (gate === 'open' && signedIn) return signedIn.getOpenRoutes(startTab, headerSetting);

  switch (gate) {
    case 'update':
      return [bare(mountOwn(MAIN_ROUTES.UpdateRequiredWarning, () => UpdateRequiredScreen))];
    case 'signIn':
      return [
        {
          ...mountOwn(MAIN_ROUTES.Login, () => LoginContainer),
          options: { ...withoutHeader, ...fadeTransition },
        },
        {
          ...mountOwn(MAIN_ROUTES.ForgotPassword, () => ForgotPasswordScreen),
          options: { title: t('forgotPassword.title') },
        },
        bare(mountOwn(MAIN_ROUTES.NoAccessUser, () => NoAccessUserScreen)),
      ];
    case 'biometrics':
      return [bare(mountOwn(MAIN_ROUTES.AskBiometricPreference, () => BiometricPreferenceScreen))];
    default:
      return [
        bare(mountOwn(MAIN_ROUTES.Splash, () => SplashScreen, { onSplashFinished: finishSplash })),
      ];
  }
}
