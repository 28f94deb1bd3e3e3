import { useWindowDimensions } from 'react-native';

export type OrientationSlot = {
  isPortrait: boolean;
  isLandScape: boolean;
  /** The three lock functions do nothing: the app follows the device. */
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
