import { Dimensions } from 'react-native';

/** The size of the window when the app started; turning the device does not change it. */
export const { width, height } = Dimensions.get('window');

/** Wider windows take the wide spacing. */
export const STANDARD_SCREEN_WIDTH = 768;

const DESIGN_WIDTH = 375;
const DESIGN_HEIGHT = 680;

/** Enlarges type and spacing on screens wider than the one they were drawn for. */
export const SCALE_FACTOR = width > DESIGN_WIDTH ? Math.sqrt(width / DESIGN_WIDTH) : 1;

export const verticalScale = (size: number): number => (height / DESIGN_HEIGHT) * size;
