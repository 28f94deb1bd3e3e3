import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { ActionButtonType, ActionButtonUse } from '../buttons/actionButtonTypes';

/** Asks before a step back that the user may not have meant. */
export function askToLeave(onLeave: () => void) {
  NavigationService.getOverlayManager()?.show({
    id: Overlays.PromptDialog,
    params: {
      title: t('exitAppDialog.title'),
      message: t('exitAppDialog.message'),
      actions: [
        {
          title: t('exitAppDialog.btnCancel'),
          testId: 'btn-cancel-exit-app',
          use: ActionButtonUse.Secondary,
          type: ActionButtonType.Danger,
          containerStyle: { marginRight: 2 * metrics.gridStep },
        },
        {
          title: t('exitAppDialog.btnExit'),
          testId: 'btn-exit-app',
          type: ActionButtonType.Danger,
          onPress: onLeave,
        },
      ],
    },
  });
}
