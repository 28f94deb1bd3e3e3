import { useContext } from 'react';
import { useSelector } from 'react-redux';

import { getUseDarkMode } from '@/store/settings/selectors';
import type { ThemeName } from '@/theme/colors';
import { useColorSchemeContext } from '@/theme/ColorSchemeProvider';
import { ForceThemeContext } from '@/theme/ForceThemeContext';

/** The theme in force: that of the subtree, else the user's choice, else the device's. */
export function useThemeName(): ThemeName {
  const forced = useContext(ForceThemeContext);
  const useDarkMode = useSelector(getUseDarkMode);
  const deviceScheme = useColorSchemeContext();

  if (forced) return forced;
  if (useDarkMode === undefined || useDarkMode === null) return deviceScheme;
  return useDarkMode ? 'dark' : 'light';
}
