import { type PropsWithChildren, useEffect, useEffectEvent, useRef } from 'react';
import { Animated, Dimensions, Pressable, StyleSheet, View } from 'react-native';
import { type PanGestureHandlerStateChangeEvent, State } from 'react-native-gesture-handler';
import { SafeAreaView } from 'react-native-safe-area-context';

import { FocusTopics } from '@/components/FocusTopics';
import { useSheetFocus } from '@/components/useSheetFocus';
import { useSheetSlide } from '@/components/useSheetSlide';
import type { PlaylistItem } from '@/features/audible/slice';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useRefDirect } from '@/hooks/useRefDirect';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { Observable } from '@/hub/Observable';
import { subscribeBackButton } from '@/platform/backButton';
import { colors as appColors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { NewsDetailsBottomSheetContext } from './NewsDetailsBottomSheetContext';
import { NewsDetailsHeader } from './NewsDetailsHeader';

type NewsDetailsBottomSheetProps = PropsWithChildren<{
  visible: boolean;
  onDismiss?: () => void;
  title: string;
}>;

/** The panel in which every article is read. */
export function NewsDetailsBottomSheet({
  visible,
  onDismiss,
  title,
  children,
}: NewsDetailsBottomSheetProps) {
  const styles = useThemeStyle(styleCreator);
  const { isLandScape } = useOrientationContext();
  const playlist = useRefDirect<PlaylistItem[]>([]);
  const height = useRefDirect(Dimensions.get('window').height);
  const { motion, isDrawn, hasContent, slide } = useSheetSlide(visible, {
    axis: 'vertical',
    hiddenOffset: height,
  });

  const handleBack = useEffectEvent(() => {
    if (visible) onDismiss?.();
    return visible;
  });
  // The sheet of a related article is asked before the one below it.
  useEffect(() => (visible ? subscribeBackButton(() => handleBack()) : undefined), [visible]);
  useEffect(() => () => Observable.notify(FocusTopics.NEWS_DETAILS_BOTTOM_SHEET_CLOSED), []);
  useSheetFocus({ hidesApp: true, closeButton: useRef(null) });

  const endDrag = async ({ nativeEvent }: PanGestureHandlerStateChangeEvent) => {
    if (nativeEvent.oldState !== State.ACTIVE) return;
    if (nativeEvent.translationY <= height / 3) {
      await slide('in');
      return;
    }
    await slide('out');
    onDismiss?.();
  };

  if (!isDrawn) return null;

  return (
    <NewsDetailsBottomSheetContext
      value={{
        title,
        playlist,
        onClose: () => onDismiss?.(),
        onGestureEvent: motion.onDrag,
        onHandlerStateChange: (event) => void endDrag(event),
      }}
    >
      <SafeAreaView accessibilityViewIsModal edges={edges} style={styles.root}>
        <Animated.View ref={motion.scrimRef} style={[styles.scrim, motion.scrimStyle]}>
          <Pressable
            accessible={false}
            onPress={() => onDismiss?.()}
            style={styles.fill}
            tabIndex={-1}
            testID="sheet-scrim"
          />
        </Animated.View>
        <Animated.View
          ref={motion.panelRef}
          aria-modal
          role="dialog"
          style={[styles.content, isLandScape && styles.wholeContent, motion.panelStyle]}
        >
          {hasContent ? (
            children
          ) : (
            <View style={[styles.placeholder, isLandScape && styles.widePlaceholder]}>
              <NewsDetailsHeader />
            </View>
          )}
        </Animated.View>
      </SafeAreaView>
    </NewsDetailsBottomSheetContext>
  );
}

const edges = ['top'] as const;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    root: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
    scrim: { ...StyleSheet.absoluteFill, backgroundColor: appColors.scrimFade },
    fill: { flex: 1 },
    content: { width: '100%', height: '99%' },
    wholeContent: { height: '100%' },
    // In the place of the first page, until that is drawn.
    placeholder: {
      flex: 1,
      marginHorizontal: 2 * metrics.gridStep - 3,
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      backgroundColor: colors.panel,
    },
    widePlaceholder: { marginHorizontal: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  });
