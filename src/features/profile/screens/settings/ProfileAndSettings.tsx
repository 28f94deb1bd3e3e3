import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { chooseBiometricLogin, getBiometricChoice } from '@/auth/biometricLogin';
import { SettingsSwitchItem } from '@/components/rows/SettingsSwitchItem';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { configService } from '@/config/configService';
import { useSupportedBiometric } from '@/hooks/device/useSupportedBiometric';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { getBooleanValue, getLanguage, getUseDarkMode } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { getPreferences } from '@/store/user/getPreferences';
import { isOfflineMode } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

import { openScreen } from '../openScreen';
import { SettingsScroll } from '../SettingsScroll';
import { AccountSettingsBlock } from './AccountSettingsBlock';
import { getAppearanceId } from './Appearance';
import { getLanguageTitle } from './DefaultLanguage';
import { LinkRow } from './LinkRow';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.ProfileAndSettings]: undefined;
  }
}

const showsPushes = getBooleanValue(SettingsKeys.showInAppPushes, true);

function InAppPushSwitch() {
  const dispatch = useDispatch();

  return (
    <SettingsSwitchItem
      accessibilityLabel="show in app"
      label={t('profileAndSettings.inAppPushMessagesLabel')}
      onToggle={(value) => dispatch(setValue({ key: SettingsKeys.showInAppPushes, value }))}
      selected={useSelector(showsPushes)}
      separatorText={t('profileAndSettings.inAppPushMessagesSeparator')}
      testId="item-in-app-push-messages"
    />
  );
}

function BiometricLoginSwitch() {
  const kind = useSupportedBiometric();
  const isOn = useSelector(getBiometricChoice) ?? false;
  const isOffline = useSelector(isOfflineMode);
  if (kind === 'Unsupported') return null;

  return (
    <>
      <TextSeparator label={t('profileAndSettings.biometrics')} />
      {kind && (
        <SettingsSwitchItem
          disabled={isOffline}
          label={t(`profileAndSettings.biometricsType.${kind}`)}
          onToggle={chooseBiometricLogin}
          selected={isOn}
          testId="item-switch-biometrics"
        />
      )}
    </>
  );
}

/** The account, and the settings that are kept on this device. */
export function ProfileAndSettings() {
  const darkMode = useSelector(getUseDarkMode);
  const language = useSelector(getLanguage);
  const preferences = useSelector(getPreferences);
  const offersLanguages = configService.featureFlags.getValue(
    'fflag_tavrin_mobile_multilanguage_support',
  );

  return (
    <SettingsScroll>
      <AccountSettingsBlock />
      <InAppPushSwitch />
      <BiometricLoginSwitch />
      <LinkRow
        onPress={() => openScreen(MAIN_ROUTES.AppearanceSettings)}
        separatorText={t('profileAndSettings.darkMode')}
        style={styles.section}
        testId="item-appearance"
        title={t(getAppearanceId(darkMode))}
      />
      {!!offersLanguages && (
        <LinkRow
          accessibilityLabel={language || preferences.language}
          onPress={() => openScreen(MAIN_ROUTES.DefaultLanguageSettings)}
          separatorText={t('profileAndSettings.defaultLanguage.title')}
          style={styles.section}
          testId="item-default-language"
          title={language ? getLanguageTitle(language) : preferences.language}
        />
      )}
    </SettingsScroll>
  );
}

const styles = StyleSheet.create({ section: { marginBottom: 2 * metrics.gridStep } });
