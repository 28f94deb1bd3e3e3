import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { BottomOffset } from '@/theme/metrics';

/** Shows the user how a download or an export has ended. */
export const eventHandler = (key: TextKey, bottom: BottomOffset = BottomOffset.medium): void =>
  NavigationService.getNotificationManager()?.show({ message: t(key), bottom });
