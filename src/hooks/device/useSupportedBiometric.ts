import { useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';
import { type BiometryKind, getBiometryKind } from '@/platform/device/biometry';

import { useAppState } from './useAppState';

export type SupportedBiometric = BiometryKind | 'Unsupported';

/**
 * The biometry that can be used on this device, null until it is known. Asked anew whenever the app
 * comes to the front, since the user may have set one up in the system settings meanwhile.
 */
export function useSupportedBiometric(): SupportedBiometric | null {
  const { appState } = useAppState();
  const [biometric, setBiometric] = useState<SupportedBiometric | null>(null);

  useEffect(() => {
    if (appState !== 'active') return;

    let isCurrent = true;
    const cancel = runOnNextFrame(async () => {
      const kind = await getBiometryKind().catch(() => 'Unsupported' as const);
      if (isCurrent) setBiometric(kind);
    });
    return () => {
      isCurrent = false;
      cancel();
    };
  }, [appState]);

  return biometric;
}
