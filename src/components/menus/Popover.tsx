import type { ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useFocusHold } from '@/hooks/accessibility/useFocusHold';
import { useOpacityAnimation } from '@/hooks/animation/useOpacityAnimation';
import { useBackButton } from '@/hooks/useBackButton';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

export type PopoverProps = {
  /** The top right corner of the control that opened it, from the edges of the parent view. */
  anchor: { right: number; bottom: number };
  /** Names it for screen readers. */
  label: string;
  /** A press outside, or the back button. */
  onClose: () => void;
  children: ReactNode;
};

const WIDTH = 350;
const GAP = metrics.gridStep;

/**
 * A menu above a control. While open it covers its parent view, so it should be the last child
 * there.
 */
export function Popover({ anchor, label, onClose, children }: PopoverProps) {
  const styles = useThemeStyle(styleCreator);
  const root = useFocusHold(true);
  const opacity = useOpacityAnimation(true, { duration: 120 });
  // In a narrow window it is centred.
  const room = (useWindowDimensions().width - WIDTH) / 2;
  const paddingRight = Math.max(Math.min(anchor.right, room), GAP);

  useBackButton(onClose);

  return (
    <View
      accessibilityViewIsModal
      onAccessibilityEscape={onClose}
      ref={root}
      style={[styles.root, { paddingRight, paddingBottom: anchor.bottom + GAP }]}
    >
      <Pressable accessible={false} onPress={onClose} style={styles.outside} tabIndex={-1} />
      <Animated.View aria-label={label} role="dialog" style={[styles.panel, opacity]}>
        {children}
      </Animated.View>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    root: {
      ...StyleSheet.absoluteFill,
      alignItems: 'flex-end',
      justifyContent: 'flex-end',
      paddingTop: GAP,
      paddingLeft: GAP,
    },
    outside: StyleSheet.absoluteFill,
    panel: {
      flexShrink: 1,
      width: WIDTH,
      maxWidth: '100%',
      paddingVertical: GAP,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: colors.border2,
      backgroundColor: colors.panel,
      boxShadow: `0 8px 24px ${colors.shadow1}`,
    },
  });
