import { createContext } from 'react';

import type { ThemeName } from './colors';

/** Holds a subtree in one theme, whatever the user has chosen; null leaves the choice alone. */
export const ForceThemeContext = createContext<ThemeName | null>(null);
