import { useEffect } from 'react';

import { ActionButtonType } from '@/components/actionButtonTypes';
import { PreconditionScreen } from '@/components/PreconditionScreen';
import { t } from '@/i18n/t';
import { exitApp } from '@/platform/appLife';
import { subscribeBackButton } from '@/platform/backButton';
import { openApplicationStorePage } from '@/services/share/storePage';

/** Stands in place of every other screen while this build is too old for the service. */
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
          onPress: () => void openApplicationStorePage({ closeApp: true }),
        },
      ]}
      message={t('updateRequired.message')}
      title={t('updateRequired.title')}
    />
  );
}
