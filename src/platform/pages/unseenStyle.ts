import type { ViewStyle } from 'react-native';

/** For the place of a page that runs unseen. A phone starts none that is not laid out. */
export const unseenStyle: ViewStyle = { position: 'absolute', width: 0, height: 0 };
