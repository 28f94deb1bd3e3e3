import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { configService } from '@/config/configService';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useKbVisible } from '@/hooks/device/useKbVisible';
import { LanguageOptions } from '@/i18n/languageOptions';
import { t } from '@/i18n/t';
import { getLanguage } from '@/store/settings/selectors';
import { metrics } from '@/theme/metrics';

import { WebLinkButton } from './WebLinkButton';

/** The legal links of the login screen; they make room for the keyboard. */
export function LoginFooter() {
  const { visible: isKeyboardVisible } = useKbVisible();
  const { isTablet } = useTabletContext();
  const isEnglish = useSelector(getLanguage).toLowerCase() === LanguageOptions.English;

  if (isKeyboardVisible) return null;

  const privacyPolicy = (
    <FooterLink
      testId="button-privacy-policy"
      title={t('loginScreen.button.privacyPolicy')}
      url={configService.get('url_privacy_policy')}
    />
  );
  // Other languages need more room than a phone has on one line.
  const fitsOneLine = isEnglish || isTablet;

  return (
    <View style={styles.footer}>
      <View style={styles.line}>
        <FooterLink
          testId="button-terms-of-use"
          title={t('loginScreen.button.termsOfUse')}
          url={configService.get('url_term_of_use')}
        />
        <FooterLink
          testId="button-cookies"
          title={t('loginScreen.button.cookieNotice')}
          url={configService.get('url_cookies')}
        />
        {fitsOneLine && privacyPolicy}
      </View>
      {!fitsOneLine && privacyPolicy}
      <FooterLink
        testId="button-dnsmd"
        title={t('loginScreen.button.personalInformation')}
        url={configService.get('url_do_not_sell_my_data')}
      />
    </View>
  );
}

type FooterLinkProps = { testId: string; title: string; url: string };

const FooterLink = (props: FooterLinkProps) => (
  <WebLinkButton {...props} brandColor="fadeText" containerStyle={styles.link} type="small" />
);

const styles = StyleSheet.create({
  footer: {
    alignItems: 'center',
    paddingVertical: metrics.gridStep,
  },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 3 * metrics.gridStep,
  },
  link: { paddingVertical: metrics.gridStep },
});
