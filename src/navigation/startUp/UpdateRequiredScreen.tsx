import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { PreconditionScreen } from '@/components/screen/PreconditionScreen';
import type { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { exitApp } from '@/platform/device/appLife';
import { subscribeBackButton } from '@/platform/device/backButton';
import { openApplicationStorePage } from '@/services/share/storePage';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.UpdateRequiredWarning]: undefined;
  }
}

/** Replaces all other screens while this build is too old for the service. */
export function UpdateRequiredScreen() {
  useEffect(
    () =>
      subscribeBackButton(() => {
        exitApp();
        return true;
      }),
    [],
  );

  return (
    <PreconditionScreen
      actions={[
        {
          type: ActionButtonType.Danger,
          testId: 'update-app-button',
          title: t('updateRequired.submitButton'),
          containerStyle: styles.action,
          onPress: () => void openApplicationStorePage({ closeApp: true }),
        },
      ]}
      message={t('updateRequired.message')}
      title={t('updateRequired.title')}
    />
  );
}

const styles = StyleSheet.create({
  // As wide as the form on which a tablet's user signs in.
  action: { alignSelf: 'center', width: '100%', maxWidth: 400 },
});
