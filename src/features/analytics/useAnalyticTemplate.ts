import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

type TextKey = Parameters<typeof t>[0];

const notices = {
  showSuccessNotification: (onPress: () => void, message: TextKey, action: TextKey) =>
    NavigationService.getNotificationManager()?.show({
      message: t(message),
      actions: [{ title: t(action), onPress }],
    }),

  showErrorNotification: (message: TextKey) =>
    NavigationService.getNotificationManager()?.show({ message: t(message) }),
};

/** The notices of a template's screens. */
export const useAnalyticTemplate = () => notices;
