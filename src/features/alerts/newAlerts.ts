/*
 * Supplies the delivery settings for new alerts and tells the user when one has been created. The
 * settings combine the stored alert options with the link language from the user's preferences.
 */
import { select } from 'typed-redux-saga';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { BottomOffset } from '@/theme/metrics';

import { getAlertOptions } from './slice';
import type { Alert, AlertDelivery } from './types';

/** How new alerts reach the user. */
export function* readDelivery() {
  // Whatever remains in the options besides these two fields counts as a delivery method, so a
  // field added there ends up in `deliveryMethods` too.
  const { activeTab, languages, ...deliveryMethods } = yield* select(getAlertOptions);
  const { linkLanguage } = yield* select(getPreferences);
  const delivery: AlertDelivery = {
    frequency: activeTab,
    deliveryMethods,
    languages: languages.length > 0 ? languages : ['English'],
    userPreferenceLanguage: linkLanguage,
  };
  return delivery;
}

export function showCreatedNotice({ Name = '' }: Alert) {
  NavigationService.getNotificationManager()?.show({
    message: `${Name} ${t('alerts.created')}`.trim(),
    bottom: BottomOffset.large,
  });
}
