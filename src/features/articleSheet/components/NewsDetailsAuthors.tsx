import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';
import type { AuthorEntry } from '@/features/article/types';
import { t } from '@/i18n/t';
import { composeMail } from '@/platform/otherApps/mailComposer';
import { runningFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { showNoMailNotice } from '@/utils/contactEmail';

type NewsDetailsAuthorsProps = { headline: string; content: readonly AuthorEntry[] };

/** The authors of the article; a press on a name writes to them, or to support. */
export function NewsDetailsAuthors({ headline, content }: NewsDetailsAuthorsProps) {
  const { email: support } = configService.getSupportItems();

  return (
    <View style={styles.row}>
      <Text brandColor="lightGray" style={styles.name} type="small">
        {`${t('share.author')} `}
      </Text>
      {content.map(([name, email = support], index) => {
        const text = index < content.length - 1 ? `${name}, ` : name;
        return (
          <Text
            key={`${index} ${name}`}
            accessibilityLabel={text}
            accessibilityRole="link"
            brandColor="link"
            onPress={() => {
              composeMail({ to: email, cc: [support], subject: headline }).catch(showNoMailNotice);
            }}
            style={styles.name}
            testId={text}
            type="small"
          >
            {text}
          </Text>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', marginTop: metrics.gridStep / 2 },
  name: { lineHeight: 18, ...runningFigures },
});
