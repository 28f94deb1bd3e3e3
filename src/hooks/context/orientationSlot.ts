import { useWindowDimensions } from 'react-native';

export type OrientationSlot = {
  isPortrait: boolean;
  isLandScape: boolean;
  /** The app follows the device: the three lock operations change nothing. */
  lockToPortrait: () => void;
  lockToLandscape: () => void;
  unlockAllOrientations: () => void;
};

const unlocked = {
  lockToPortrait: () => {},
  lockToLandscape: () => {},
  unlockAllOrientations: () => {},
};

function useWindowOrientation(): OrientationSlot {
  const { width, height } = useWindowDimensions();
  return { isPortrait: height > width, isLandScape: width > height, ...unlocked };
}

export const orientationSlot = {
  getDefaultParams: (): OrientationSlot => ({ isPortrait: true, isLandScape: false, ...unlocked }),
  useContextParams: useWindowOrientation,
};
