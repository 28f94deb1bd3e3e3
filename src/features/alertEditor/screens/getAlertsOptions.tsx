import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import type { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { AlertsHeaderActions } from './AlertsHeaderActions';

/** The header of the alerts. */
export function getAlertsOptions({
  isScreenReaderEnabled,
}: HeaderInput<typeof MAIN_ROUTES.Alerts>): HeaderOptions {
  const title = t('alerts.title');
  const back = <HeaderBackButton canGoBack onPress={() => NavigationService.goBack()} />;
  const actions = <AlertsHeaderActions />;

  return isScreenReaderEnabled
    ? { title, headerLeft: () => back, headerRight: () => actions }
    : {
        header: () => <ScreenHeader headerLeft={back} headerRight={actions} headerTitle={title} />,
      };
}
