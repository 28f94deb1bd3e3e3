import { useWindowDimensions } from 'react-native';

/** The size of the window, followed through rotation. */
export function useOrientation() {
  const { width, height } = useWindowDimensions();
  return { screenDimen: { width, height } };
}
