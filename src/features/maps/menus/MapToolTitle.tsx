import { StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

/** The title of a map tool's menu. */
export const MapToolTitle = ({ translate }: { translate: TextKey }) => (
  <Text isBold isHeaderView numberOfLines={1} style={styles.title}>
    {t(translate)}
  </Text>
);

const styles = StyleSheet.create({ title: { fontSize: 16 } });
