import { Image, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';

export type NetworkScaledImageProps = { uri: string; style?: StyleProp<ImageStyle> };

/** A picture from a URI, in its own proportions. */
export function NetworkScaledImage({ uri, style }: NetworkScaledImageProps) {
  return <Image resizeMode="contain" source={{ uri }} style={[styles.image, style]} />;
}

const styles = StyleSheet.create({ image: { width: 24, height: 24 } });
