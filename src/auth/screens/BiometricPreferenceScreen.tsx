import { ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { BiometricIcon } from '@/components/pictures/BiometricIcon';
import { PreconditionScreen } from '@/components/screen/PreconditionScreen';
import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import type { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { chooseBiometricLogin } from '../biometricLogin';

const ICON_SIZE = 80;

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AskBiometricPreference]: undefined;
  }
}

/**
 * Asks each user once whether to sign in with biometrics from now on. It closes with the answer.
 */
export function BiometricPreferenceScreen() {
  const palette = useAppColors();
  const theme = useThemeName();
  const biometric = useSupportedBiometric();
  const biometricName = isIOS
    ? t('biometrics.biometricName.ios', { biometricType: biometric ?? '' })
    : t('biometrics.biometricName.android');

  return (
    <PreconditionScreen
      actions={[
        {
          testId: 'accept-button',
          title: t('biometrics.acceptButton', { biometricName }),
          containerStyle: { backgroundColor: colors.black },
          onPress: () => chooseBiometricLogin(true),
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
          onPress: () => chooseBiometricLogin(false),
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
