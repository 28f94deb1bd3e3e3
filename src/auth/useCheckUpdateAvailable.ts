import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { configService } from '@/config/configService';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { buildNumber, isIOS } from '@/platform/device/device';
import { openApplicationStorePage } from '@/services/share/storePage';
import { getNumberValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';

const getSkippedVersion = getNumberValue(SettingsKeys.updateSkipVersion, -1);

/** Whether there is a newer build that the user has not declined; offers it when enabled. */
export function useCheckUpdateAvailable(enabled: boolean): boolean {
  const dispatch = useDispatch();
  const skipped = useSelector(getSkippedVersion);
  const { ios, android } = configService.getVersionsItems();
  const latest = Number(isIOS ? ios : android);
  const isDue =
    configService.envParams.isVersionCheckEnabled() && skipped !== latest && buildNumber < latest;

  useEffect(() => {
    if (!enabled || !isDue) return;
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      mode: 'reset',
      params: {
        title: t('updateAvailable.title'),
        message: t('updateAvailable.message'),
        actions: [
          {
            testId: 'not-now-button',
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            title: t('updateAvailable.cancelButton'),
            onPress: () =>
              dispatch(setValue({ key: SettingsKeys.updateSkipVersion, value: latest })),
          },
          {
            testId: 'update-button',
            type: ActionButtonType.Danger,
            title: t('updateAvailable.submitButton'),
            onPress: () => void openApplicationStorePage(),
          },
        ],
      },
    });
  }, [enabled, isDue, latest, dispatch]);

  return isDue;
}
