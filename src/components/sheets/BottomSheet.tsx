import {
  type ReactNode,
  type Ref,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import {
  Animated,
  type DimensionValue,
  Dimensions,
  ScrollView,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import {
  PanGestureHandler,
  type PanGestureHandlerStateChangeEvent,
  State,
} from 'react-native-gesture-handler';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useFocusHold } from '@/hooks/accessibility/useFocusHold';
import { useModalLayer } from '@/hooks/accessibility/useModalLayer';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { SheetWidthContext } from '@/hooks/context/useRoomWidth';
import { useThemeName } from '@/hooks/useThemeName';
import { t } from '@/i18n/t';
import { subscribeBackButton } from '@/platform/device/backButton';
import { isTablet as isTabletDevice } from '@/platform/device/device';
import { colors } from '@/theme/colors';
import { themeStyles } from '@/theme/themeStyles';

import { Loader } from '../feedback/Loader';
import { BottomSheetHeader, type BottomSheetHeaderProps } from './BottomSheetHeader';
import { bottomSheetStyles, SIDE_SHEET_WIDTH } from './bottomSheetStyles';
import { SheetScrim } from './SheetScrim';
import { useSheetFocus } from './useSheetFocus';
import { useSheetSlide } from './useSheetSlide';

export type BottomSheetHandle = {
  /** Slides the sheet out and then calls `onDismiss`. The promise settles after that. */
  dismiss: () => Promise<void>;
};

export type BottomSheetProps = Partial<
  Omit<BottomSheetHeaderProps, 'closeButtonRef' | 'withHandle' | 'onClose'>
> & {
  ref?: Ref<BottomSheetHandle>;
  /** A change starts the slide in or out. */
  visible?: boolean;
  /** Asks the owner to close the sheet; a tap on the scrim passes `closeAll`. */
  onDismiss?: (closeAll?: boolean) => void;
  /** Called in place of `onDismiss` when the sheet has slid out already, as after a long drag. */
  onSlidOut?: () => void;
  /** Called by the header's close button in place of `onDismiss`. */
  onClosePress?: () => void;
  /** When set, a long drag springs back and does not close the sheet. */
  isDismissAllowed?: boolean;
  /**
   * Set it when `onDismiss` may leave the sheet open: a long drag then springs back before
   * `onDismiss` is called.
   */
  asksBeforeClosing?: boolean;
  /** "right" on tablets and "bottom" otherwise, unless given. */
  behavior?: 'bottom' | 'right';
  /** Replaces the standard header, and with it the drag. */
  renderHeader?: () => ReactNode;
  /** Draws the content and places the standard header itself. */
  renderContent?: (parts: { renderHeader: () => ReactNode }) => ReactNode;
  children?: ReactNode;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Replaces the style of the root. */
  customContainer?: StyleProp<ViewStyle>;
  /** Insets phone panels from both sides. */
  isGapScreen?: boolean;
  /** Set by the second overlay host: the sheet below is dimmed already. */
  multiOverlay?: boolean;
  forceOverlayStyle?: boolean;
  /** The value that a tap on the scrim passes to `onDismiss`. */
  closeAll?: boolean;
  /** Drawn inline inside a workspace pane: header and content only. */
  isFromWorkspace?: boolean;
  isLandScape?: boolean;
  isTablet?: boolean;
  isFromDocumentViewer?: boolean;
  /** Inputs of the overlay's inner component, of which only the height is read. */
  props?: { adjustHeight?: DimensionValue };
  /** Last part of the topic on which the sheet announces that it closes. */
  accessibilityFocusId?: string;
  /** On Android, keeps the screen reader out of the app behind the sheet. */
  isBroadcastAccessibilityEvent?: boolean;
};

const ANY_LAYOUT = { isPortrait: true, isTablet: false };
const EDGES = ['top', 'left', 'right'] as const;

/** The sheet container of the app. */
export function BottomSheet({
  ref,
  visible = false,
  onDismiss,
  onSlidOut = onDismiss,
  onClosePress = onDismiss,
  isDismissAllowed = false,
  asksBeforeClosing = false,
  behavior = isTabletDevice ? 'right' : 'bottom',
  theme: givenTheme,
  renderHeader,
  renderContent,
  children,
  contentContainerStyle,
  customContainer,
  isGapScreen = false,
  multiOverlay = false,
  forceOverlayStyle = false,
  closeAll = false,
  isFromWorkspace = false,
  isLandScape = false,
  isTablet = false,
  isFromDocumentViewer = false,
  props: innerProps,
  accessibilityFocusId,
  isBroadcastAccessibilityEvent = true,
  ...header
}: BottomSheetProps) {
  const themeName = useThemeName();
  const theme = givenTheme ?? themeName;
  const styles = themeStyles(bottomSheetStyles, colors[theme], ANY_LAYOUT);

  const isBottom = behavior === 'bottom';
  const window = Dimensions.get('window');
  const hiddenOffset = isBottom ? window.height : window.width;
  const { motion, isDrawn, hasContent, slide } = useSheetSlide(visible, {
    axis: isBottom ? 'vertical' : 'horizontal',
    hiddenOffset,
  });
  const panelHeight = useRef(0);
  const closeButton = useRef<View>(null);
  const root = useFocusHold(isDrawn);
  const modal = useModalLayer(isDrawn && !isFromWorkspace);

  const dismiss = async () => {
    if (isDismissAllowed) {
      await slide('in');
      return;
    }
    await slide(asksBeforeClosing ? 'in' : 'out');
    onSlidOut?.();
  };
  useImperativeHandle(ref, () => ({ dismiss }));

  const isSetAside = useIsSetAside();
  const handleBack = useEffectEvent(() => {
    if (visible) onDismiss?.();
    return visible;
  });
  // Before the effects of the content, whose pages must hear of the button first.
  useLayoutEffect(
    () => (isSetAside ? undefined : subscribeBackButton(() => handleBack())),
    [isSetAside],
  );

  useSheetFocus({
    focusId: accessibilityFocusId,
    hidesApp: isBroadcastAccessibilityEvent,
    closeButton,
  });

  if (!isDrawn) return null;

  const endDrag = ({ nativeEvent }: PanGestureHandlerStateChangeEvent) => {
    if (nativeEvent.oldState !== State.ACTIVE) return;
    void (nativeEvent.translationY > panelHeight.current / 3 ? dismiss() : slide('in'));
  };

  const renderStandardHeader = () => {
    if (renderHeader) return renderHeader();
    const standard = (
      <BottomSheetHeader
        {...header}
        closeButtonRef={closeButton}
        onClose={() => onClosePress?.()}
        theme={theme}
        withHandle={isBottom}
      />
    );
    if (!isBottom) return standard;
    return (
      <PanGestureHandler onGestureEvent={motion.onDrag} onHandlerStateChange={endDrag}>
        <Animated.View collapsable={false}>{standard}</Animated.View>
      </PanGestureHandler>
    );
  };

  const renderBody = () => {
    if (!hasContent) {
      return (
        <>
          {!renderContent && renderStandardHeader()}
          <Loader style={styles.loader} />
        </>
      );
    }
    if (renderContent) return renderContent({ renderHeader: renderStandardHeader });
    return (
      <>
        {renderStandardHeader()}
        {children}
      </>
    );
  };

  if (isFromWorkspace) return <View style={customContainer ?? styles.inline}>{renderBody()}</View>;

  const isLowPanel = isLandScape && !isTablet;
  const lowHeight = innerProps?.adjustHeight ?? (isFromDocumentViewer ? '95%' : '70%');
  const hasScrim = !multiOverlay || forceOverlayStyle;

  return (
    <SafeAreaView
      {...modal}
      edges={EDGES}
      ref={root}
      style={[customContainer ?? styles.root, isSetAside && styles.aside]}
    >
      {hasScrim && (
        <SheetScrim motion={motion} onPress={() => onDismiss?.(closeAll)} visible={visible} />
      )}
      <Animated.View
        ref={motion.panelRef}
        aria-label={header.title || t('contextMenuOptions.options.title')}
        aria-modal
        onLayout={({ nativeEvent }) => {
          panelHeight.current = nativeEvent.layout.height;
        }}
        role="dialog"
        testID="sheet-panel"
        style={[
          isBottom && styles.bottomPanel,
          isBottom && isGapScreen && styles.gap,
          isLowPanel && { height: lowHeight },
          styles.panel,
          contentContainerStyle,
          !isBottom && styles.sidePanel,
          motion.panelStyle,
        ]}
      >
        <SheetWidthContext value={isBottom ? Infinity : SIDE_SHEET_WIDTH}>
          {isLowPanel && !isFromDocumentViewer ? (
            <ScrollView>{renderBody()}</ScrollView>
          ) : (
            renderBody()
          )}
        </SheetWidthContext>
        {isBottom && <View style={[styles.panel, styles.underPanel]} />}
      </Animated.View>
    </SafeAreaView>
  );
}
