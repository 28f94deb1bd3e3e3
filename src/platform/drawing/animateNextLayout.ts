import { LayoutAnimation } from 'react-native';

/** What the next render moves glides to its place; in a browser it jumps. */
export const animateNextLayout = () =>
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
