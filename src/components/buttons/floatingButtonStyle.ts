import type { ViewStyle } from 'react-native';

import type { Palette } from '@/theme/colors';

export const FLOATING_BUTTON_SIZE = 56;

/** The look of a round button that floats over a list or a map. */
export const floatingButtonStyle = (colors: Palette): ViewStyle => ({
  alignItems: 'center',
  justifyContent: 'center',
  width: FLOATING_BUTTON_SIZE,
  height: FLOATING_BUTTON_SIZE,
  borderRadius: FLOATING_BUTTON_SIZE / 2,
  backgroundColor: colors.filterFill,
  boxShadow: `0 4px 8px ${colors.shadow1}`,
});
