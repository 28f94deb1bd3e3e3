import { Image, type ImageStyle, type StyleProp } from 'react-native';

export type CoverPictureProps = { uri: string; style?: StyleProp<ImageStyle> };

/** A picture that fills its whole area, hidden from screen readers. */
export function CoverPicture({ uri, style }: CoverPictureProps) {
  return <Image accessible={false} resizeMode="cover" source={{ uri }} style={style} />;
}
