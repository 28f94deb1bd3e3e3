import { hasNotch } from '@/platform/device/device';

export const useHasDeviceNotch = (): boolean => hasNotch();
