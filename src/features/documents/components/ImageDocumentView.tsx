import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import type { DocumentSource } from '../types';
import { useDownloadDocument } from '../useDownloadDocument';

type ImageDocumentViewProps = { uri: string; title: string; document: DocumentSource };

/**
 * Shows a whole picture. If the device cannot draw it, as most cannot draw a TIFF, it can be
 * downloaded.
 */
export function ImageDocumentView({ uri, title, document }: ImageDocumentViewProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const { downloadDocument } = useDownloadDocument();

  if (!hasFailed) {
    return (
      <Image
        accessibilityLabel={title}
        onError={() => setHasFailed(true)}
        resizeMode="contain"
        source={{ uri }}
        style={styles.image}
        testID="image-document"
      />
    );
  }
  return (
    <View style={styles.offer}>
      <Text style={styles.title}>{t('common.error.noContentAvailable')}</Text>
      <Text
        // The user has already seen a notice about a failure.
        onPress={() => void downloadDocument(document).catch(() => {})}
        style={styles.link}
        testId="image-download"
        type="link"
      >
        {t('contextMenuOptions.reports.downloadImage')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  image: { flex: 1, width: '100%' },
  offer: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: metrics.gridStep },
  title: { fontSize: 20 },
  link: { padding: 2 * metrics.gridStep, fontSize: 16 },
});
