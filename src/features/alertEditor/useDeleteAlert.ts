import { useDispatch } from 'react-redux';

import { deleteAlert } from '@/features/alerts/slice';
import type { AlertId } from '@/features/alerts/types';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

type Deletion = {
  id: AlertId;
  title?: string;
  message?: string;
  /** Called when the user has agreed, while the question is still shown. */
  onConfirm?: () => void;
};

/** Returns a function that asks whether to delete an alert, and then deletes it. */
export function useDeleteAlert({ id, title, message, onConfirm }: Deletion) {
  const dispatch = useDispatch();

  return () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      params: {
        title: title || t('alerts.deleteAlertTitle'),
        message: message || t('alerts.deleteAlertMessage'),
        dialogAccessibilityLabel: 'delete alert dialog',
        titleAccessibilityLabel: 'delete alert',
        actions: [
          {
            title: t('common.cancel'),
            use: 'secondary',
            type: 'danger',
            testId: 'alert-remove-close-btn',
          },
          {
            title: t('alerts.deleteAlertSubmit'),
            type: 'danger',
            testId: 'alert-remove-accept-btn',
            onPress() {
              dispatch(deleteAlert({ id }));
              onConfirm?.();
            },
          },
        ],
      },
    });
}
