import { colors, type Palette } from '@/theme/colors';

import { useThemeName } from './useThemeName';

/** The palette of the theme in force. */
export const useAppColors = (): Palette => colors[useThemeName()];
