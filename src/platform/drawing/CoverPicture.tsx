import { Image, type ImageStyle, type StyleProp } from 'react-native';

export type CoverPictureProps = { uri: string; style?: StyleProp<ImageStyle> };

/** A picture that covers its whole place. A screen reader is told nothing of it. */
export function CoverPicture({ uri, style }: CoverPictureProps) {
  return <Image accessible={false} resizeMode="cover" source={{ uri }} style={style} />;
}
