import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/**
 * Bars and buttons cover the paddings of a list's content. With this style on the list, focused rows
 * are scrolled out from under them.
 */
export function getBarClearance(content: StyleProp<ViewStyle>): object {
  const { paddingTop, paddingBottom } = StyleSheet.flatten(content) ?? {};
  return { scrollPaddingTop: paddingTop, scrollPaddingBottom: paddingBottom };
}
