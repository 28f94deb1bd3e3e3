import type { StackHeaderProps } from '@react-navigation/stack';
import { useRef } from 'react';
import { Animated, type StyleProp, type TextStyle, type View } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';

export type SheetStackHeaderProps = Pick<StackHeaderProps, 'navigation' | 'options'> & {
  /** Runs in place of going back one screen. */
  onBackPress?: () => void;
  showBackButton?: boolean;
};

/** The way back from a pushed screen of a sheet's own stack; its first screen has no header. */
export function SheetStackHeader({
  navigation,
  options,
  onBackPress,
  showBackButton = true,
}: SheetStackHeaderProps) {
  const colors = useAppColors();
  const ref = useRef<View>(null);
  const isFocused = useRef(false);

  if (!navigation.canGoBack() || !showBackButton) return null;

  const title =
    options.title ?? (typeof options.headerTitle === 'string' ? options.headerTitle : undefined);

  // Our `Text` does not accept animated values, and titles in sheets have none.
  const titleStyle = options.headerTitleStyle as StyleProp<TextStyle>;

  const takeFocus = () => {
    if (isFocused.current) return;
    isFocused.current = true;
    void setAccessibilityFocusOnElement(ref.current, 100);
  };

  return (
    <Animated.View
      importantForAccessibility="yes"
      onLayout={takeFocus}
      ref={ref}
      style={[styles.row, options.headerStyle]}
    >
      <PressArea
        accessibilityLabel="back"
        accessibilityRole="button"
        hitSlop={metrics.hitSlopSmall}
        onPress={onBackPress ?? (() => navigation.goBack())}
        style={styles.back}
      >
        <Icon color={colors.label} name="Tavrin/arrow2" size={20} />
        {title ? (
          <Text isBold numberOfLines={1} style={[styles.title, titleStyle]}>
            {title}
          </Text>
        ) : null}
      </PressArea>
    </Animated.View>
  );
}

const styles = {
  row: { paddingHorizontal: 2 * metrics.gridStep, paddingVertical: metrics.gridStep },
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: metrics.gridStep,
  },
  title: { flexShrink: 1, fontSize: 16 },
} as const;
