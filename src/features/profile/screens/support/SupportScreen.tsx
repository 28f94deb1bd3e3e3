import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { openWebPage } from '@/auth/openWebPage';
import { getActivateProps } from '@/components/rows/getActivateProps';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { configService } from '@/config/configService';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useShare } from '@/hooks/useShare';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { MAIN_ROUTES } from '@/hub/names';
import { t, tIn } from '@/i18n/t';
import { appVersion, buildNumber } from '@/platform/device/device';
import { getCodePushMetaData } from '@/platform/vendors/appUpdates';
import { shareApp } from '@/services/share/storePage';
import { userData } from '@/store/user/selectors';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { handleContactEmail } from '@/utils/contactEmail';

import { liveChat } from '../../liveChat';
import { SettingsScroll } from '../SettingsScroll';
import { SupportButtonRow } from './SupportButtonRow';
import { SupportInfoRow } from './SupportInfoRow';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Support]: undefined;
  }
}

/** The version of the app, with the label of the installed update. */
function useVersionText() {
  const [label, setLabel] = useState('');

  useEffect(() => {
    getCodePushMetaData().then(
      (update) => setLabel(update?.label ?? ''),
      () => {},
    );
  }, []);

  return `${appVersion} (${buildNumber})${label && `-${label}`}`;
}

/** How to reach the support desk, and the facts about the app that it needs. */
export function SupportScreen() {
  const styles = useThemeStyle(styleCreator);
  const { firstName, lastName, email, isOfflineMode } = useSelector(userData);
  const { isTablet } = useTabletContext();
  const version = useVersionText();
  const share = useShare(shareApp);

  const support = configService.getSupportItems();
  const writeMail = () => void handleContactEmail('mailto', support.email);

  return (
    <SettingsScroll>
      <View style={styles.contacts}>
        <Text isHeaderView style={styles.caption} type="small">
          {t('support.email')}
        </Text>
        <PressArea
          {...getActivateProps(writeMail)}
          accessibilityLabel={support.email}
          accessibilityRole="button"
          onPress={writeMail}
          style={styles.mail}
          testID="item-email"
        >
          <Text style={styles.address}>{support.email}</Text>
        </PressArea>
        <Text isHeaderView style={styles.caption} type="small">
          {t('support.phone')}
        </Text>
        {Object.entries(support.phone).map(([region, number]) => (
          <SupportInfoRow
            key={region}
            left={number}
            onPress={() => void handleContactEmail('tel', number)}
            right={tIn('support', region)}
            testId="item-phone"
          />
        ))}
      </View>
      <SupportButtonRow
        disabled={isOfflineMode}
        onPress={() => liveChat.start({ firstName, lastName, email, isTablet })}
        style={styles.ruled}
        testId="item-livechat"
      >
        {t('support.liveChat')}
      </SupportButtonRow>
      <SupportInfoRow
        left={t('support.hours')}
        leftColor="label"
        right={tIn('support', support.hours)}
        style={[styles.ruled, styles.info]}
        testId="item-hours"
      />
      <SupportInfoRow
        left={t('support.version')}
        leftColor="label"
        right={version}
        style={[styles.ruled, styles.info]}
        testId="item-version"
      />
      <SupportButtonRow
        disabled={isOfflineMode}
        onPress={share}
        style={styles.ruled}
        testId="item-share-app"
      >
        {t('support.share')}
      </SupportButtonRow>
      <SupportButtonRow
        disabled={isOfflineMode}
        onPress={() =>
          openWebPage(
            t('loginScreen.button.privacyPolicy'),
            configService.get('url_privacy_policy'),
          )
        }
        style={styles.ruled}
        testId="item-privacy-policy"
      >
        {t('support.privacyPolicy')}
      </SupportButtonRow>
      <SupportButtonRow
        disabled={isOfflineMode}
        onPress={() =>
          openWebPage(t('loginScreen.button.termsOfUse'), configService.get('url_term_of_use'))
        }
        style={styles.ruled}
        testId="item-terms-and-conditions"
      >
        {t('support.terms')}
      </SupportButtonRow>
    </SettingsScroll>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    contacts: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 12 },
    caption: { paddingTop: 2 * metrics.gridStep, color: colors.label },
    mail: { justifyContent: 'center', minHeight: 36 },
    address: { fontSize: 16, color: colors.bodyText },
    ruled: { borderTopWidth: 1, borderTopColor: colors.border2 },
    info: { padding: 2 * metrics.gridStep },
  });
