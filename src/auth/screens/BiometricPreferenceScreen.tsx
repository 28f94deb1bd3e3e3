import { useDispatch } from 'react-redux';

import { ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { BiometricIcon } from '@/components/pictures/BiometricIcon';
import { PreconditionScreen } from '@/components/screen/PreconditionScreen';
import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import type { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

const ICON_SIZE = 80;

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AskBiometricPreference]: undefined;
  }
}

/** Asks once per device whether to sign in with biometrics from now on. */
export function BiometricPreferenceScreen() {
  const dispatch = useDispatch();
  const palette = useAppColors();
  const theme = useThemeName();
  const biometric = useSupportedBiometric();
  const biometricName = isIOS
    ? t('biometrics.biometricName.ios', { biometricType: biometric ?? '' })
    : t('biometrics.biometricName.android');

  // Closes the screen: the app continues once the question is answered.
  const skip = () =>
    dispatch(setValue({ key: SettingsKeys.useBiometricLoginSkipped, value: true }));
  const accept = () => {
    dispatch(setValue({ key: SettingsKeys.useBiometricLogin, value: true }));
    skip();
  };

  return (
    <PreconditionScreen
      actions={[
        {
          testId: 'accept-button',
          title: t('biometrics.acceptButton', { biometricName }),
          containerStyle: { backgroundColor: colors.black },
          onPress: accept,
        },
        {
          testId: 'skip-button',
          title: t('biometrics.skipButton'),
          use: ActionButtonUse.Secondary,
          containerStyle: {
            marginTop: metrics.gridStep,
            borderWidth: 1,
            borderColor: palette.headText,
          },
          onPress: skip,
        },
      ]}
      loading={biometric === null}
      message={t('biometrics.preferenceDescription', { biometricName })}
      renderIcon={() => (
        <BiometricIcon
          accessibilityLabel="biometrics login"
          color={theme === 'dark' ? palette.headText : palette.label}
          size={ICON_SIZE}
        />
      )}
      title={
        isIOS
          ? t('biometrics.preferenceTitle.ios', { biometricName })
          : t('biometrics.preferenceTitle.android', { biometricName })
      }
    />
  );
}
