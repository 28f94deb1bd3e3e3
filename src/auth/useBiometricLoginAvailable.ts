import { useSelector } from 'react-redux';

import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';
import { getBooleanValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';

import { useHasStoredCredentials } from './useHasStoredCredentials';

const isBiometricLoginChosen = getBooleanValue(SettingsKeys.useBiometricLogin);

/** Whether the user can sign in with biometrics now. */
export function useBiometricLoginAvailable() {
  const biometric = useSupportedBiometric();
  const isChosen = useSelector(isBiometricLoginChosen);
  const hasStoredCredentials = useHasStoredCredentials();

  return biometric !== null && biometric !== 'Unsupported' && isChosen && hasStoredCredentials;
}
