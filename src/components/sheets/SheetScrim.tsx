import { useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';

import { colors } from '@/theme/colors';

import type { SheetMotion } from './useSheetMotion';

type SheetScrimProps = {
  /** Whether the sheet is shown, or on its way in. */
  visible: boolean;
  motion: Pick<SheetMotion, 'scrimRef' | 'scrimStyle'>;
  onPress: () => void;
};

/** The longest time between two quick presses. */
const DOUBLE_PRESS_MS = 300;

/** Dims what lies behind a sheet, and closes the sheet when it is pressed. */
export function SheetScrim({
  visible,
  motion: { scrimRef, scrimStyle },
  onPress,
}: SheetScrimProps) {
  // The second of two quick presses on a button would close the sheet that the first one opened.
  const isHeld = useRef(true);
  useEffect(() => {
    if (!visible) return undefined;
    const timer = setTimeout(() => (isHeld.current = false), DOUBLE_PRESS_MS);
    return () => {
      clearTimeout(timer);
      isHeld.current = true;
    };
  }, [visible]);

  return (
    <Animated.View ref={scrimRef} style={[styles.scrim, scrimStyle]}>
      <Pressable
        accessible={false}
        onPress={() => {
          if (!isHeld.current) onPress();
        }}
        style={styles.area}
        tabIndex={-1}
        testID="sheet-scrim"
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: colors.scrimFade },
  area: { flex: 1 },
});
