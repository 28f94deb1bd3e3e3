import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/Text';

/** Stands in for a screen that the app has not been given: its name and nothing else. */
export function MissingScreen({ route }: { route: { name: string } }) {
  return (
    <View style={styles.page}>
      <Text brandColor="fadeText" testId={`missing-${route.name}`}>
        {route.name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
