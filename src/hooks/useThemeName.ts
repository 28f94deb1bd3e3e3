import { useContext } from 'react';

import type { ThemeName } from '@/theme/colors';
import { ForceThemeContext } from '@/theme/ForceThemeContext';

import { ThemeNameContext } from './context/ThemeNameProvider';

/** The theme in force: that of the subtree, else the user's choice, else the device's. */
export function useThemeName(): ThemeName {
  const chosen = useContext(ThemeNameContext);
  return useContext(ForceThemeContext) ?? chosen;
}
