import type { CSSProperties } from 'react';
import { View } from 'react-native';

import type { CoverPictureProps } from './CoverPicture';

/**
 * A picture that fills its whole area, hidden from screen readers. It uses the browser's own `img`,
 * because long lists contain many, and the package's version measures itself and loads its picture
 * twice.
 */
export function CoverPicture({ uri, style }: CoverPictureProps) {
  return (
    <View style={style}>
      <img alt="" draggable={false} src={uri} style={covering} />
    </View>
  );
}

const covering: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  borderRadius: 'inherit',
  objectFit: 'cover',
};
