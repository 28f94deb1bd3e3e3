import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { buildParams } from '@/config/buildParams';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { SlidingToastHandle } from '@/hub/hosts';
import { isIOS } from '@/platform/device/device';
import { showAlert } from '@/platform/drawing/alert';
import type { Palette } from '@/theme/colors';

import { Text } from '../text/Text';
import { ToastMotion } from './ToastMotion';

export type SlidingToastProps = {
  /** Receives the handle with which the whole app shows the toast. */
  ref?: Ref<SlidingToastHandle>;
};

/** A hint near the bottom edge that stays until it is hidden or dragged down. */
export function SlidingToast({ ref }: SlidingToastProps) {
  const [isScreenReaderOn] = useAccessibility();
  const [message, setMessage] = useState<string | null>(null);
  const [toast] = useState(() => new ToastMotion(() => setMessage(null)));
  const isAlertOpen = useRef(false);

  useImperativeHandle(ref, () => ({
    showToast(request) {
      if (buildParams.isAutoTestsBuild()) return;
      if (!isScreenReaderOn) {
        toast.show();
        setMessage(request.message);
        return;
      }
      if (isAlertOpen.current) return;
      isAlertOpen.current = true;
      const close = () => {
        isAlertOpen.current = false;
      };
      showAlert(request.message ?? '', '', [{ text: 'Ok', onPress: close }]);
    },
    hideToast() {
      if (!isScreenReaderOn) toast.hide();
    },
  }));

  if (message === null || isScreenReaderOn) return null;
  return <Toast message={message} motion={toast} />;
}

function Toast({ message, motion }: { message: string; motion: ToastMotion }) {
  const styles = useThemeStyle(styleCreator);
  const { isPortrait } = useOrientationContext();
  const { isTablet } = useTabletContext();

  return (
    <View
      pointerEvents="box-none"
      style={[
        styles.container,
        { bottom: bottomOf(isPortrait) },
        isTablet && { right: TABLET_RIGHT },
      ]}
    >
      <Animated.View
        {...motion.panHandlers}
        style={[
          styles.toast,
          { opacity: motion.opacity, transform: [{ translateY: motion.dragOffset }] },
        ]}
      >
        <Text style={styles.text}>{message}</Text>
      </Animated.View>
    </View>
  );
}

const TABLET_RIGHT = 60;

function bottomOf(isPortrait: boolean) {
  if (!isIOS) return 60;
  return isPortrait ? 100 : 80;
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: {
      position: 'absolute',
      zIndex: 999,
      flexDirection: 'row',
      justifyContent: 'center',
      alignSelf: 'center',
    },
    toast: {
      padding: 10,
      borderRadius: 25,
      backgroundColor: colors.oceanBlue,
      userSelect: 'none',
    },
    text: { textAlign: 'center', fontSize: 14, fontWeight: '500', color: colors.calendarText },
  });
