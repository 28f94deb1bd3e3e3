import { useRef, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { NotificationRequest } from '@/hub/hosts';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { BiometryError } from '@/platform/device/biometry';
import { type DataOwner, type DataOwnerRoot, getDataOwner } from '@/store/dataOwner';
import type { SettingsRoot } from '@/store/settings/selectors';
import { login, loginOffline } from '@/store/user/slice';
import type { LoginMethod } from '@/store/user/types';

import { AuthError, LockOutError, NetworkError, NoAccessError } from './authErrors';
import { getBiometricChoice } from './biometricLogin';
import { getCredentials, hasCredentials, isAccountOf, protectCredentials } from './credentialStore';
import { loginService } from './loginService';

export type LoginRequest = {
  email: string;
  password: string;
  method?: LoginMethod;
};

const PENDING_MS = 500;

/** The error names of a biometric check that the user or the system dismissed. */
const DISMISSALS = ['UserCancel', 'SystemCancel', 'UserFallback'];

function notify(request: NotificationRequest) {
  NavigationService.getNotificationManager()?.show({ type: 'secondary', ...request });
}

function notifyNoConnection() {
  const hide = () => NavigationService.getNotificationManager()?.hide();
  notify({
    message: t('common.error.errorNetwork'),
    actions: [{ title: t('common.ok'), onPress: hide }],
  });
}

function openNoAccessScreen() {
  NavigationService.getOverlayManager()?.hide();
  runOnNextFrame(() => NavigationService.navigate(MAIN_ROUTES.NoAccessUser));
}

/** Whether these are the credentials of the user whose data the app holds. */
async function areCredentialsOf(owner: DataOwner, { email, password }: LoginRequest) {
  if (!(await hasCredentials()) || !(await isAccountOf(email, owner))) return false;
  const stored = await getCredentials({ protect: false });
  return stored.username.toLowerCase() === email && stored.password === password;
}

/** Signs the user in, and shows the reason when that fails. */
export function useLogin() {
  const dispatch = useDispatch();
  const store = useStore<DataOwnerRoot & SettingsRoot>();
  const { isTablet } = useTabletContext();
  const [loading, setLoading] = useState(false);
  const running = useRef<Promise<void> | null>(null);

  async function offerOfflineMode(request: Required<LoginRequest>) {
    if (!(await areCredentialsOf(getDataOwner(store.getState()), request))) {
      notifyNoConnection();
      return;
    }
    NavigationService.getOverlayManager()?.show({
      id: Overlays.OfflineDialog,
      params: {
        onOfflinePress: () => dispatch(loginOffline({ method: request.method })),
        onRefreshPress: (setPending: (isPending: boolean) => void) => {
          setPending(true);
          setTimeout(() => setPending(false), PENDING_MS);
          handleLogin(request).catch(ignoreReported);
        },
      },
    });
  }

  async function reportFailure(error: unknown, request: Required<LoginRequest>) {
    if (error instanceof AuthError) {
      notify({ message: t('error.loginAuthError') });
    } else if (error instanceof NetworkError) {
      await offerOfflineMode(request);
    } else if (error instanceof NoAccessError) {
      openNoAccessScreen();
    } else if (error instanceof LockOutError) {
      const userLockoutPeriodInMin = AppConstants.OKTA_LOCKOUT_PERIOD_IN_MIN;
      notify({ message: t('error.loginBlockedMultipleAttempt', { userLockoutPeriodInMin }) });
    } else {
      const email = `mailto:${configService.getSupportItems().email}`;
      notify({ message: t('error.loginGeneralError', { email }) });
    }
  }

  async function signIn(request: Required<LoginRequest>) {
    try {
      const user = await loginService.login(request.email, request.password);
      // Settles once the store has the user, so that the loader stays until the dashboard is shown.
      await dispatch(login({ user, method: request.method, isTablet }));
      // The password may be a new one.
      if (getBiometricChoice(store.getState())) {
        void protectCredentials(getDataOwner(store.getState()));
      }
    } catch (error) {
      await reportFailure(error, request);
      throw error;
    }
  }

  /**
   * Rejects with the error after the user has seen a notice about it. While a sign-in runs, another
   * press waits for that one: each wrong password brings the account closer to its lock.
   */
  function handleLogin({ email, password, method = 'credentials' }: LoginRequest): Promise<void> {
    if (running.current) return running.current;
    setLoading(true);
    running.current = signIn({ email: email.trim().toLowerCase(), password, method }).finally(
      () => {
        running.current = null;
        setLoading(false);
      },
    );
    return running.current;
  }

  async function handleLoginWithBiometrics() {
    if (running.current) return;
    try {
      const { username, password } = await getCredentials();
      handleLogin({ email: username, password, method: 'biometrics' }).catch(ignoreReported);
    } catch (error) {
      const { name, message } = error instanceof BiometryError ? error : { name: '', message: '' };
      if (!DISMISSALS.includes(name)) {
        notify({ message: message || t('biometrics.authGenericMessage') });
      }
    }
  }

  return { loading, handleLogin, handleLoginWithBiometrics };
}

/** For sign-ins without a caller that waits: their failures have already been shown. */
const ignoreReported = () => {};
