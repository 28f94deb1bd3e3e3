/*
 * Shows workspace notices through the notification manager, optionally with actions; without a
 * manager nothing appears.
 */
import type { NotificationAction } from '@/hub/hosts';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { BottomOffset } from '@/theme/metrics';

/** A notice, shown above the workspace's menu bar. */
export const showNotification = (message: string, offered: NotificationAction[] = []) =>
  NavigationService.getNotificationManager()?.show({
    type: 'secondary',
    message,
    bottom: BottomOffset.large,
    actions: offered,
  });

export const showWithManage = (message: string) =>
  showNotification(message, [
    {
      title: t('workspace.manage'),
      // The overlay manager is looked up on the press, not when the notice is shown.
      onPress: () =>
        NavigationService.getOverlayManager()?.show({ id: Overlays.WorkspaceManageMenu }),
    },
  ]);
