import { setBackgroundColorAsync } from 'expo-system-ui';

/** Sets the colour of the native view behind the app, which is visible while the device turns. */
export const setRootViewColor = (color: string): Promise<void> => setBackgroundColorAsync(color);
