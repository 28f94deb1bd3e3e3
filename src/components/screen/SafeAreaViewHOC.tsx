import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** Keeps a component clear of the screen's left and right unsafe edges. */
export function SafeAreaViewHOC<Props extends object>(Component: ComponentType<Props>) {
  return function WithinSafeArea(props: Props) {
    return (
      <SafeAreaView edges={['left', 'right']} style={styles.fill}>
        <Component {...props} />
      </SafeAreaView>
    );
  };
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
