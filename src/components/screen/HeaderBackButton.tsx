import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { type GestureResponderEvent, type StyleProp, type TextStyle, View } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';

import { Icon } from '../pictures/Icon';

export type HeaderBackButtonProps = {
  canGoBack?: boolean;
  onPress?: (event?: GestureResponderEvent) => void;
  backStyle?: StyleProp<TextStyle>;
  /** Lets the screen reader reach the arrow while a modal layer hides the screens below. */
  revokeAccessibility?: boolean;
};

/** The way back, at the left of a pushed screen's header. */
export function HeaderBackButton({
  canGoBack,
  onPress,
  backStyle,
  revokeAccessibility = false,
}: HeaderBackButtonProps) {
  const colors = useAppColors();
  const [, isImportantForAccessibility] = useAccessibility();
  const ref = useRef<View>(null);

  // A stable callback: `useFocusEffect` runs again for each new one.
  useFocusEffect(
    useCallback(() => {
      void setAccessibilityFocusOnElement(ref.current, 0);
    }, []),
  );

  if (!canGoBack) return null;

  return (
    <View collapsable={false} ref={ref}>
      <Icon
        accessibilityLabel="back"
        color={colors.label}
        hitSlop={metrics.hitSlopSmall}
        importantForAccessibility={
          isImportantForAccessibility || revokeAccessibility ? 'auto' : 'no-hide-descendants'
        }
        name="Tavrin/arrow2"
        onPress={onPress ?? (() => {})}
        size={20}
        style={[styles.arrow, backStyle]}
        testId="back-button"
      />
    </View>
  );
}

const styles = {
  // Beside a long title it would get less, and be cut.
  arrow: { minWidth: 20 + 4 * metrics.gridStep, paddingHorizontal: 2 * metrics.gridStep },
};
