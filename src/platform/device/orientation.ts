import { OrientationLock, lockAsync } from 'expo-screen-orientation';

export const lockToPortrait = (): Promise<void> => lockAsync(OrientationLock.PORTRAIT_UP);
