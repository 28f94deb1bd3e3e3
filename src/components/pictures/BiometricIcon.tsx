import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';

import { Icon, type IconName, type IconProps } from './Icon';

const ICONS: Partial<Record<string, IconName>> = {
  'Touch ID': 'Tavrin/fingerprint',
  'Face ID': 'Tavrin/face_id',
  Biometrics: 'Tavrin/biometrics-login',
};

/** The icon of the device's biometric kind; nothing while that is unknown or there is none. */
export function BiometricIcon(props: Omit<IconProps, 'name'>) {
  const kind = useSupportedBiometric();
  const name = kind ? ICONS[kind] : undefined;
  return name ? <Icon {...props} name={name} /> : null;
}
