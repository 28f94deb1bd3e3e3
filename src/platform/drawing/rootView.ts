import { setBackgroundColorAsync } from 'expo-system-ui';

/** Paints the native view behind the app, which shows while the device turns. */
export const setRootViewColor = (color: string): Promise<void> => setBackgroundColorAsync(color);
