import { use } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { TouchSlop } from '@/components/touch/TouchSlop';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { SymbolItemContext } from './SymbolItemContext';

type SymbolContextButtonProps = {
  accessibilityLabel?: string;
  accessibilityHint?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Opens the menu of a price row that has one. */
export function SymbolContextButton({
  accessibilityLabel = 'actions',
  accessibilityHint,
  containerStyle,
}: SymbolContextButtonProps) {
  const styles = useThemeStyle(styleCreator);
  const { name, showContextButton, isContextButtonHidden, contextMenuAction } =
    use(SymbolItemContext);
  if (!showContextButton) return null;

  return (
    <Pressable
      {...accessibilityProps({
        accessibilityHint,
        accessibilityLabel,
        accessibilityRole: 'button',
        accessibilityValue: { text: name },
      })}
      disabled={isContextButtonHidden}
      hitSlop={metrics.hitSlopSmall}
      onPress={contextMenuAction}
      style={[styles.button, containerStyle, isContextButtonHidden && styles.hidden]}
    >
      <TouchSlop hitSlop={metrics.hitSlopSmall} />
      <Icon color={styles.icon.color} name="Tavrin/context_fill_icon" size={20} testId="context" />
    </Pressable>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    button: { marginLeft: metrics.gridStep },
    button_$tablet: { marginLeft: 3 * metrics.gridStep },
    hidden: { opacity: 0 },
    icon: { color: colors.lightGray },
  });
