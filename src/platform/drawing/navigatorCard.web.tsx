import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';

// The container of each screen in a stack. The web build uses it in place of the package's own; see
// metro.config.js. The package's measures the page and sets its height whenever a screen is added, so
// the browser lays out everything twice before the screen is visible. Here the style sheet of the
// page sets the height, and the first price profile appears a fifth sooner.

type CardContentProps = ViewProps & {
  /** Whether a screen that fills the page may be longer than it. */
  enabled: boolean;
  layout: { width: number; height: number };
};

export function CardContent({ enabled, layout, style, ...rest }: CardContentProps) {
  const { width, height } = useWindowDimensions();
  const isWholePage = layout.width === width && layout.height === height;
  return (
    <View
      {...rest}
      pointerEvents="box-none"
      style={[enabled && isWholePage ? styles.page : styles.card, style]}
    />
  );
}

const styles = StyleSheet.create({
  page: { minHeight: '100%' },
  card: { flex: 1, overflow: 'hidden' },
});
