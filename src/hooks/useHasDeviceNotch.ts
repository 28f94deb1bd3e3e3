import { hasNotch } from '@/platform/device';

export const useHasDeviceNotch = (): boolean => hasNotch();
