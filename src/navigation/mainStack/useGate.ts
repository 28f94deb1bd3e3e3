import { useState } from 'react';
import { useSelector } from 'react-redux';

import { getBiometricChoice } from '@/auth/biometricLogin';
import { useCheckUpdateAvailable } from '@/auth/useCheckUpdateAvailable';
import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';
import { isLoggedIn } from '@/store/user/selectors';

import { useCheckDeepLink } from '../links/useCheckDeepLink';
import type { SignedInNavigation } from '../signedInNavigation';
import { useCheckForceUpdate } from '../startUp/useCheckForceUpdate';

/** The steps between the start of the app and its signed-in screens, in this order. */
export type Gate = 'splash' | 'update' | 'signIn' | 'biometrics' | 'open';

/** The first step that is not done yet. */
export function useGate(isReady: boolean, signedIn: SignedInNavigation | undefined) {
  const [isSplashFinished, setIsSplashFinished] = useState(false);
  const isSignedIn = useSelector(isLoggedIn);
  const isAsked = useSelector(getBiometricChoice) !== undefined;
  const biometric = useSupportedBiometric();
  const isUpdateForced = useCheckForceUpdate();

  const isSplashShown = !isReady || !isSplashFinished || (isSignedIn && !signedIn);
  const isPromptDue = isSignedIn && !isAsked && biometric !== null && biometric !== 'Unsupported';
  const isStarted = !isSplashShown && !isUpdateForced;

  useCheckUpdateAvailable(isStarted);
  useCheckDeepLink(isStarted && !isPromptDue, isSignedIn, signedIn?.parsers);

  const readGate = (): Gate => {
    if (isSplashShown) return 'splash';
    if (isUpdateForced) return 'update';
    if (!isSignedIn) return 'signIn';
    return isPromptDue ? 'biometrics' : 'open';
  };

  return { gate: readGate(), finishSplash: () => setIsSplashFinished(true) };
}
