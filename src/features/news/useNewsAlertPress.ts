import type { AlertList } from '@/features/alerts/types';
import { useListAlert } from '@/features/alerts/useListAlert';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

type AlertButton<Root> = {
  readList: (state: Root) => AlertList;
  /** Alerts are not possible for the chosen content. */
  isRefused: boolean;
};

export function explainRefusal() {
  const notices = NavigationService.getNotificationManager();
  notices?.show({
    message: t('news.promoContentTypeMessage'),
    actions: [{ title: t('common.ok'), onPress: () => notices.hide() }],
  });
}

/** The state of a list's alert button, which makes or deletes the alert with the list's filters. */
export function useNewsAlertPress<Root>({ readList, isRefused }: AlertButton<Root>) {
  const bell = useListAlert(readList);
  return { ...bell, isDisabled: isRefused, onPress: isRefused ? explainRefusal : bell.onPress };
}
