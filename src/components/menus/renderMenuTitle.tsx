import { StyleSheet, View } from 'react-native';

import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

/** A menu's title, centred; elements and not a component, so that a screen reader finds its text. */
export const renderMenuTitle = (title: string) => (
  <View style={styles.container}>
    <Text brandColor="headText" style={styles.text}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  container: { alignItems: 'center', paddingHorizontal: 2 * metrics.gridStep },
  text: { marginBottom: 2 * metrics.gridStep, fontSize: 16, textAlign: 'center' },
});
