import { type NamedStyles, type StyleCreator, themeStyles } from '@/theme/themeStyles';

import { useOrientationContext } from './context/useOrientationContext';
import { useTabletContext } from './context/useTabletContext';
import { useAppColors } from './useAppColors';

type ThemeStyleOptions = {
  /** Updates the styles when a tablet is turned. Without it they stay those for portrait. */
  forceOrientationRefresh?: boolean;
};

/** A component's styles in the theme in force. */
export function useThemeStyle<Styles extends NamedStyles<Styles>>(
  styleCreator: StyleCreator<Styles>,
  { forceOrientationRefresh = false }: ThemeStyleOptions = {},
) {
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();

  return themeStyles(styleCreator, colors, {
    isPortrait: isTablet && forceOrientationRefresh ? isPortrait : true,
    isTablet,
  });
}
