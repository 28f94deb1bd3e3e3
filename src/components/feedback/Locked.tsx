import { StyleSheet, View } from 'react-native';

import { getLockedText } from '@/services/menu/lockedText';
import { metrics } from '@/theme/metrics';

import { RichText } from '../text/RichText';

/** Stands in place of content that the user's subscription does not include. */
export const Locked = () => (
  <View style={styles.fill}>
    <RichText style={styles.message}>{getLockedText()}</RichText>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1, justifyContent: 'center', padding: 2 * metrics.gridStep },
  message: { textAlign: 'center' },
});
