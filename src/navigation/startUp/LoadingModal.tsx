import { useEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { Icon } from '@/components/pictures/Icon';
import { useImportantForAccessibilityOnAndroid } from '@/hooks/accessibility/useImportantForAccessibilityOnAndroid';
import { coverScreens } from '@/platform/accessibility/dialogFocus';
import { LoopingView } from '@/platform/drawing/LoopingView';
import { colors } from '@/theme/colors';
import { testIdProps } from '@/utils/testIdProps';

type LoadingModalProps = {
  isLoading?: boolean;
  /** The lighter form: an indicator that lets touches through to the screens below. */
  isActivityIndicator?: boolean;
};

/** Covers the whole app while something is being loaded that nothing else can go on without. */
export function LoadingModal({
  isLoading = false,
  isActivityIndicator = false,
}: LoadingModalProps) {
  if (!isLoading) return null;
  return isActivityIndicator ? <Loader style={[styles.cover, styles.indicator]} /> : <Cover />;
}

/** Keeps off not only touches, but also a keyboard and a screen reader. */
function Cover() {
  const { width, height } = useWindowDimensions();
  const root = useRef<View>(null);
  useEffect(() => coverScreens(root.current), []);
  useImportantForAccessibilityOnAndroid();

  return (
    <View
      {...testIdProps('loading-modal-container')}
      accessibilityViewIsModal
      ref={root}
      style={[styles.cover, { width, height }]}
    >
      <View style={styles.backdrop} />
      <LoopingView motion="turn">
        <Icon
          accessibilityLabel="loading icon"
          color={colors.white}
          name="Tavrin/spinner"
          size={150}
          testId="loading-modal"
        />
      </LoopingView>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  indicator: { pointerEvents: 'none' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.black, opacity: 0.6 },
});
