import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { openWebPage } from '@/auth/openWebPage';
import { Avatar } from '@/components/pictures/Avatar';
import { SettingsRow } from '@/components/rows/SettingsRow';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';
import { useLoader } from '@/hooks/useLoader';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { userData } from '@/store/user/selectors';
import { logoutStart } from '@/store/user/slice';
import { metrics } from '@/theme/metrics';

import { LinkRow } from './LinkRow';

/** The signed-in user, with buttons for the account, a new password and signing out. */
export function AccountSettingsBlock() {
  const dispatch = useDispatch();
  const { firstName, lastName, email, instnName, webpartProfileName, isLoggingOut, isOfflineMode } =
    useSelector(userData);
  useLoader(isLoggingOut);

  const changePassword = t('profileAndSettings.changePassword');
  const company = [instnName, webpartProfileName].filter(Boolean).join('\n');

  return (
    <>
      <TextSeparator label={t('profileAndSettings.textSeparator.account')} />
      <SettingsRow
        accessibilityActionsLabel="open"
        accessibilityLabel={[firstName, lastName, email, instnName, webpartProfileName].join(' ')}
        accessibilityRole="button"
        disabled={isOfflineMode}
        onPress={() => NavigationService.navigate(MAIN_ROUTES.UserProfile)}
        style={styles.account}
        testId="item-account"
      >
        <Avatar firstName={firstName} lastName={lastName} />
        <View style={styles.texts}>
          <Text brandColor="label" type="header">
            {[firstName, lastName].join(' ')}
          </Text>
          <Text type="header">{email}</Text>
          {!!company && <Text type="small">{company}</Text>}
        </View>
      </SettingsRow>
      <LinkRow
        accessibilityLabel="change password"
        disabled={isOfflineMode}
        onPress={() => openWebPage(changePassword, configService.getResetPasswordUrl())}
        testId="item-change-password"
        title={changePassword}
      />
      <LinkRow
        accessibilityActionsLabel="sign out"
        accessibilityLabel="sign out"
        onPress={() => dispatch(logoutStart({ isChosen: true }))}
        style={styles.last}
        testId="item-sign-out"
        title={t('profileAndSettings.signOut')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  account: { paddingVertical: 2 * metrics.gridStep },
  texts: { flex: 1, gap: 2, marginLeft: 2 * metrics.gridStep },
  last: { marginBottom: 2 * metrics.gridStep },
});
