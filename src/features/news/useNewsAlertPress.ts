import { useDispatch, useSelector } from 'react-redux';

import {
  addAlert,
  deleteAlert,
  getAlertsIsLoading,
  newsInstantAlertId,
  setDefaultAlertOptions,
} from '@/features/alerts/slice';
import type { AlertPlace } from '@/features/alerts/slice';
import type { NewsAlertType } from '@/features/alerts/types';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

type AlertButton = AlertPlace & {
  type: NewsAlertType;
  /** What is chosen is of no kind on which an alert can be set. */
  isRefused: boolean;
};

function explainRefusal() {
  const notices = NavigationService.getNotificationManager();
  notices?.show({
    message: t('news.promoContentTypeMessage'),
    actions: [{ title: t('common.ok'), onPress: () => notices.hide() }],
  });
}

/** The state of a list's alert button, which makes or deletes the alert with the list's filters. */
export function useNewsAlertPress({ type, isRefused, ...place }: AlertButton) {
  const dispatch = useDispatch();
  const id = useSelector(newsInstantAlertId);
  const isLoading = useSelector(getAlertsIsLoading);

  const handlePress = () => {
    if (isRefused) {
      explainRefusal();
    } else if (isLoading) {
      return;
    } else if (id) {
      dispatch(deleteAlert({ id, from: type, ...place }));
    } else {
      dispatch(setDefaultAlertOptions());
      dispatch(addAlert({ type, ...place }));
    }
  };

  return { isActive: Boolean(id), isLoading, isDisabled: isRefused, onPress: handlePress };
}
