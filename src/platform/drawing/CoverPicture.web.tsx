import type { CSSProperties } from 'react';
import { View } from 'react-native';

import type { CoverPictureProps } from './CoverPicture';

/**
 * A picture that covers its whole place. A screen reader is told nothing of it. Long lists hold many,
 * so it is the browser's own: the package's measures itself, and loads its picture twice.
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
