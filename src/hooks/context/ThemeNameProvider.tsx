import { createContext, type PropsWithChildren } from 'react';
import { useSelector } from 'react-redux';

import { getSystemColorScheme } from '@/platform/device/device';
import { getUseDarkMode } from '@/store/settings/selectors';
import type { ThemeName } from '@/theme/colors';
import { useColorSchemeContext } from '@/theme/ColorSchemeProvider';

/**
 * The theme of the whole app. Every text needs it; without this context each of them would
 * subscribe to the store.
 */
export const ThemeNameContext = createContext<ThemeName>(getSystemColorScheme());

/** Provides the theme that the user has chosen, or else that of the device. */
export function ThemeNameProvider({ children }: PropsWithChildren) {
  const useDarkMode = useSelector(getUseDarkMode);
  const deviceScheme = useColorSchemeContext();
  const chosen = useDarkMode ? 'dark' : 'light';
  return (
    <ThemeNameContext value={useDarkMode == null ? deviceScheme : chosen}>
      {children}
    </ThemeNameContext>
  );
}
