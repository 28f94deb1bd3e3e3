import type { ViewStyle } from 'react-native';

/** For the place of a page that runs unseen. The Tab key would stop at a frame however small. */
export const unseenStyle: ViewStyle = { display: 'none' };
