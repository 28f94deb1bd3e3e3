import { configService } from '@/config/configService';
import { buildNumber, isIOS } from '@/platform/device/device';

/** Whether this build is too old to be used any longer. */
export function useCheckForceUpdate(): boolean {
  const { ios_min, android_min } = configService.getVersionsItems();
  if (!configService.envParams.isVersionCheckEnabled()) return false;
  return buildNumber < (isIOS ? ios_min : android_min);
}
