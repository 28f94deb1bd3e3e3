import { createContext, type PropsWithChildren } from 'react';
import { useSelector } from 'react-redux';

import { getSystemColorScheme } from '@/platform/device/device';
import { getUseDarkMode } from '@/store/settings/selectors';
import type { ThemeName } from '@/theme/colors';
import { useColorSchemeContext } from '@/theme/ColorSchemeProvider';

/** The theme of the whole app. Every text reads it, and each would follow the store by itself. */
export const ThemeNameContext = createContext<ThemeName>(getSystemColorScheme());

/** Tells the theme that the user has chosen, else that of the device. */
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
