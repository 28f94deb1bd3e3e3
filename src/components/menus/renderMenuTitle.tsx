import { StyleSheet, View } from 'react-native';

import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

/**
 * The centred title of a menu. A function that returns elements, not a component, so that the menu
 * can find the text for screen readers.
 */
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
