import { applicationName, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { DeviceType, deviceType, modelId, osVersion as deviceOSVersion } from 'expo-device';
import { getLocales } from 'expo-localization';
import { Appearance, Dimensions, Platform, useColorScheme } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

export type PlatformName = 'ios' | 'android' | 'web';
export type ColorScheme = 'light' | 'dark';

/** "ios", "android" or "web"; where a rule names only the two phones, "web" goes with Android. */
export const platformName: PlatformName = Platform.OS === 'ios' ? 'ios' : 'android';
export const isIOS = platformName === 'ios';

/** As its maker writes it: "13" or "8.1.0" on Android, not the API level. */
export const osVersion = deviceOSVersion ?? '';
export const appName = applicationName ?? 'Tavrin';
export const appVersion = nativeApplicationVersion ?? '';
export const buildNumber = Number(nativeBuildVersion ?? 0);

function readTabletFlag() {
  if (deviceType !== null && deviceType !== DeviceType.UNKNOWN)
    return deviceType === DeviceType.TABLET;
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height) >= 600;
}

/** Whether the app runs on a tablet: read once, so that turning or resizing never changes it. */
export const isTablet: boolean = readTabletFlag();

/**
 * Whether the screen has a notch, a camera hole or an island that the header must respect. An iPhone
 * that was held on its side when the app started has it there; on Android, that may be the system's
 * buttons.
 */
export function hasNotch(): boolean {
  const { top = 0, left = 0, right = 0 } = initialWindowMetrics?.insets ?? {};
  return Math.max(top, ...(isIOS ? [left, right] : [])) >= 40;
}

/** The maker's model identifier, such as "iPhone15,4". */
export const getModelId = async (): Promise<string> => (typeof modelId === 'string' ? modelId : '');

/** The user's first language choice, such as "pt-BR". */
export const getLocale = (): string => getLocales()[0]?.languageTag ?? 'en-US';

const toColorScheme = (scheme: string | null | undefined): ColorScheme =>
  scheme === 'dark' ? 'dark' : 'light';

export const getSystemColorScheme = (): ColorScheme => toColorScheme(Appearance.getColorScheme());

/** The device's appearance; renders again when it changes. */
export const useSystemColorScheme = (): ColorScheme => toColorScheme(useColorScheme());
