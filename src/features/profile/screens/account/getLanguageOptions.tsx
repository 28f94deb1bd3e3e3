import { StyleSheet, View } from 'react-native';

import type { HeaderOptions } from '@/components/screen/headerTypes';
import { wideTitle } from '@/components/screen/stackHeaderStyles';
import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';

function LanguageHeaderTitle() {
  return (
    <View style={styles.lines}>
      <Text isHeaderView accessibilityLabel="language heading" type="header">
        {t('userProfile.labels.language')}
      </Text>
      <Text brandColor="label" numberOfLines={2} style={styles.note} type="small">
        {t('userProfile.labels.languageSubTitle')}
      </Text>
    </View>
  );
}

export const getLanguageOptions = (): HeaderOptions => ({
  ...wideTitle,
  title: t('userProfile.labels.language'),
  headerTitle: () => <LanguageHeaderTitle />,
});

const styles = StyleSheet.create({
  lines: { alignItems: 'center' },
  note: { textAlign: 'center' },
});
