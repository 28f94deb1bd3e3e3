import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { Animated, Dimensions, StyleSheet } from 'react-native';
import { type PanGestureHandlerStateChangeEvent, State } from 'react-native-gesture-handler';
import { SafeAreaView } from 'react-native-safe-area-context';

import { SheetScrim } from '@/components/sheets/SheetScrim';
import { useSheetFocus } from '@/components/sheets/useSheetFocus';
import { useSheetMotion } from '@/components/sheets/useSheetMotion';
import type { PlaylistItem } from '@/features/audible/slice';
import { useFocusHold } from '@/hooks/accessibility/useFocusHold';
import { useModalLayer } from '@/hooks/accessibility/useModalLayer';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useBackButton } from '@/hooks/useBackButton';
import { useRefDirect } from '@/hooks/useRefDirect';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';

import { NewsDetailsBottomSheetContext } from './NewsDetailsBottomSheetContext';

type NewsDetailsBottomSheetProps = {
  /** A change slides the sheet in or out. */
  visible: boolean;
  /** Lets a sheet that is visible from the start slide in, too. */
  slidesIn?: boolean;
  /** Asks the owner to close the sheet. */
  onDismiss: () => void;
  /** Called when the sheet has slid out. */
  onHidden?: () => void;
  title: string;
  /** Drawn before the sheet slides in, so that there is something to read at once. */
  children: ReactNode;
};

/** The panel in which every article is read. */
export function NewsDetailsBottomSheet({
  visible,
  slidesIn = false,
  onDismiss,
  onHidden,
  title,
  children,
}: NewsDetailsBottomSheetProps) {
  const { isLandScape } = useOrientationContext();
  const playlist = useRefDirect<PlaylistItem[]>([]);
  const height = useRefDirect(Dimensions.get('window').height);
  const motion = useSheetMotion({
    axis: 'vertical',
    hiddenOffset: height,
    startsVisible: visible && !slidesIn,
  });
  const { panelRef, panelStyle, moveTo, onDrag } = motion;

  const isPlaced = useRef(visible && !slidesIn);
  const follow = useEffectEvent(async () => {
    if (isPlaced.current === visible) return;
    isPlaced.current = visible;
    const hasArrived = await moveTo(visible ? 0 : height);
    if (hasArrived && !visible) onHidden?.();
  });
  useEffect(() => void follow(), [visible]);

  // The sheet of a related article must get the back button before the one below it.
  useBackButton(onDismiss, visible);
  useEffect(() => () => Observable.notify(FocusTopics.NEWS_DETAILS_BOTTOM_SHEET_CLOSED), []);
  const closeButton = useRef(null);
  useSheetFocus({ hidesApp: true, closeButton });
  const root = useFocusHold(visible);
  const modal = useModalLayer(visible);

  const endDrag = async ({ nativeEvent }: PanGestureHandlerStateChangeEvent) => {
    if (nativeEvent.oldState !== State.ACTIVE) return;
    if (nativeEvent.translationY <= height / 3) await moveTo(0);
    else if (await moveTo(height)) onDismiss();
  };

  return (
    <NewsDetailsBottomSheetContext
      value={{
        title,
        isShown: visible,
        playlist,
        onClose: onDismiss,
        onGestureEvent: onDrag,
        onHandlerStateChange: (event) => void endDrag(event),
      }}
    >
      <SafeAreaView {...modal} edges={edges} ref={root} style={styles.root}>
        <SheetScrim motion={motion} onPress={onDismiss} visible={visible} />
        <Animated.View
          ref={panelRef}
          aria-label={title}
          aria-modal
          role="dialog"
          style={[styles.content, isLandScape && styles.wholeContent, panelStyle]}
        >
          {children}
        </Animated.View>
      </SafeAreaView>
    </NewsDetailsBottomSheetContext>
  );
}

const edges = ['top'] as const;

const styles = StyleSheet.create({
  root: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  content: { width: '100%', height: '99%' },
  wholeContent: { height: '100%' },
});
