import { OrientationLock, lockAsync, unlockAsync } from 'expo-screen-orientation';

export const lockToPortrait = (): Promise<void> => lockAsync(OrientationLock.PORTRAIT_UP);

export const unlockOrientation = (): Promise<void> => unlockAsync();
