import { createContext } from 'react';

import type { ThemeName } from './colors';

/** Draws a subtree in one theme, whatever the user has chosen. Null follows the user's choice. */
export const ForceThemeContext = createContext<ThemeName | null>(null);
