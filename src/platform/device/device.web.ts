import { useColorScheme } from 'react-native';

import type { ColorScheme, PlatformName } from './device';

/** "ios", "android" or "web"; where a rule names only the two phones, "web" goes with Android. */
export const platformName: PlatformName = 'web';
export const isIOS = false;

export const osVersion = '';
export const appName = 'Tavrin';
export const appVersion: string = process.env.EXPO_PUBLIC_APP_VERSION ?? '1.0.0';
export const buildNumber = Number(process.env.EXPO_PUBLIC_BUILD_NUMBER ?? 1);

/** Whether the app runs on a tablet: read once, so that turning or resizing never changes it. */
export const isTablet: boolean =
  globalThis.__device?.tablet ?? Math.min(window.innerWidth, window.innerHeight) >= 600;

/** Whether the screen has a notch, a camera hole or an island that the header must respect. */
export const hasNotch = (): boolean => false;

/** The maker's model identifier, such as "iPhone15,4". */
export const getModelId = async (): Promise<string> => '';

/** The user's first language choice, such as "pt-BR". */
export const getLocale = (): string => globalThis.__device?.locale ?? navigator.language;

export const getSystemColorScheme = (): ColorScheme =>
  window.matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';

/** The device's appearance; renders again when it changes. */
export const useSystemColorScheme = (): ColorScheme =>
  useColorScheme() === 'dark' ? 'dark' : 'light';
