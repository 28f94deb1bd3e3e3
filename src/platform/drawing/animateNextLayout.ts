import { LayoutAnimation } from 'react-native';

/** Animates the layout changes of the next render; in a browser there is no animation. */
export const animateNextLayout = () =>
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
