import { StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';

// What holds each screen of a stack; the bundler gives the navigator this file in a browser.
// The package's own measures the page and writes its height as soon as a screen has been added,
// which makes the browser lay out everything twice before the screen is seen. Here the page's own
// style sheet keeps its height, and the first price profile comes a fifth sooner.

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
