import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { Checkbox } from '@/components/inputs/Checkbox';
import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { replaceWithLinks } from './replaceWithLinks';
import { TermsWebLink } from './TermsWebLink';

export type TermsAndCondProps = {
  /** May hold HTML anchor elements. */
  agreementText?: string;
  userEmail: string;
  onAccept: () => void;
};

/** The terms that the user has to agree to. */
export function TermsAndCond({ agreementText, userEmail, onAccept }: TermsAndCondProps) {
  const styles = useThemeStyle(styleCreator);
  const [isAccepted, setAccepted] = useState(false);

  return (
    <SafeAreaView edges={['bottom']} style={styles.container}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" type="header">
          {t('termsAndCond.title')}
        </Text>
        <View>
          <Text brandColor="label" type="small">
            {t('termsAndCond.userId')}
          </Text>
          <Text style={styles.userEmail}>{userEmail}</Text>
        </View>
        <Text style={styles.text}>
          {t('termsAndCond.agreementNote')}
          <TermsWebLink
            style={styles.link}
            title={t('termsAndCond.supportButton')}
            url={configService.get('url_support')}
          />
        </Text>
      </ScrollView>
      <View style={styles.form}>
        <View style={styles.agreement}>
          <Checkbox
            onPress={() => setAccepted(!isAccepted)}
            selection={isAccepted ? 'selected' : 'unselected'}
          />
          <Text style={styles.agreementText}>{replaceWithLinks(agreementText, styles.link)}</Text>
        </View>
        <ActionButton
          containerStyle={styles.button}
          disabled={!isAccepted}
          onPress={onAccept}
          testId="terms-accept-button"
          title={t('termsAndCond.acceptButton')}
          type={ActionButtonType.Danger}
        />
      </View>
    </SafeAreaView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { flex: 1 },
    content: { gap: 2 * metrics.gridStep, padding: 2 * metrics.gridStep },
    userEmail: { marginTop: metrics.gridStep / 2 },
    text: { lineHeight: 20, color: colors.bodyText },
    link: { color: colors.link },
    form: {
      gap: 2 * metrics.gridStep,
      padding: 2 * metrics.gridStep,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: colors.fadeLine,
    },
    agreement: { flexDirection: 'row', gap: 1.5 * metrics.gridStep },
    agreementText: { flex: 1, lineHeight: 20, color: colors.bodyText },
    button: { flex: 0 },
  });
