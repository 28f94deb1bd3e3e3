import { useSelector } from 'react-redux';

import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';

import { isBiometricLoginChosen } from './biometricLogin';
import { useHasStoredCredentials } from './useHasStoredCredentials';

/** Whether somebody can sign in with biometrics now. */
export function useBiometricLoginAvailable() {
  const biometric = useSupportedBiometric();
  const isChosen = useSelector(isBiometricLoginChosen);
  const hasStoredCredentials = useHasStoredCredentials();

  return biometric !== null && biometric !== 'Unsupported' && isChosen && hasStoredCredentials;
}
