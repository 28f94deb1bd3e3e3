import { StyleSheet } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Touchable, type TouchableProps } from '../touch/Touchable';

export type PanelViewProps = TouchableProps & { disabled?: boolean };

/** The container of a card, a grid frame or a menu entry; pressable when given a handler. */
export function PanelView({ disabled, onPress, onLongPress, style, ...rest }: PanelViewProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <Touchable
      {...rest}
      {...(!disabled && { onPress, onLongPress })}
      style={[styles.panel, style]}
    />
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    panel: { borderRadius: metrics.gridStep, backgroundColor: colors.panel },
  });
