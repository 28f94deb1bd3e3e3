import { Image } from 'react-native';

import type { SvgPictureProps } from './SvgPicture';

/** Draws a picture that came as SVG markup. As an image: inside the page its scripts would run. */
export function SvgPicture({ markup, width, height }: SvgPictureProps) {
  return (
    <Image
      accessible={false}
      resizeMode="contain"
      source={{ uri: `data:image/svg+xml;charset=utf-8,${encodeURIComponent(markup)}` }}
      style={{ width, height }}
    />
  );
}
