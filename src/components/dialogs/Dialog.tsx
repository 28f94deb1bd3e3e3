import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  Easing,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AppConstants } from '@/constants/appConstants';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useFocusHold } from '@/hooks/accessibility/useFocusHold';
import { useImportantForAccessibilityOnAndroid } from '@/hooks/accessibility/useImportantForAccessibilityOnAndroid';
import { useModalLayer } from '@/hooks/accessibility/useModalLayer';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeName } from '@/hooks/useThemeName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { subscribeBackButton } from '@/platform/device/backButton';
import { isIOS } from '@/platform/device/device';
import { useNativeDriver } from '@/platform/drawing/animation';
import { colors, type Palette, type ThemeName } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { KeyboardAvoidingView } from '../screen/KeyboardAvoidingView';
import { Text } from '../text/Text';

export type DialogProps = {
  visible?: boolean;
  /** Without it the dialog has no header, and so no close button. */
  title?: string;
  subTitle?: string;
  /** Asks the owner to close the dialog: back button, close button, screen reader. */
  onDismiss?: () => void;
  /** A tap on the dimmed area around the panel. */
  onPressOut?: () => void;
  withCloseButton?: boolean;
  /** The current theme, unless given. */
  theme?: ThemeName;
  /** Width of the panel in points; the window's, less its margins, unless given. */
  customWidth?: number;
  withKeyboardAvoidingView?: boolean;
  customKeyboardOffset?: number;
  /** Leaves more room above the panel on phones in landscape. */
  isLandScapeMargin?: boolean;
  /** Style of the panel. */
  containerStyle?: StyleProp<ViewStyle>;
  titleContainerStyle?: StyleProp<ViewStyle>;
  /** Style of the full-screen container, which places the panel. */
  wrapperStyle?: StyleProp<ViewStyle>;
  dialogAccessibilityLabel?: string;
  titleAccessibilityLabel?: string;
  subTitleAccessibilityLabel?: string;
  children?: ReactNode;
};

/** The panel in the middle of the screen, above everything that it was opened from. */
export function Dialog({
  visible = false,
  title,
  subTitle,
  onDismiss,
  onPressOut,
  withCloseButton = false,
  theme,
  customWidth,
  withKeyboardAvoidingView = true,
  customKeyboardOffset = 100,
  isLandScapeMargin = false,
  containerStyle,
  titleContainerStyle,
  wrapperStyle,
  dialogAccessibilityLabel = 'dialog',
  titleAccessibilityLabel,
  subTitleAccessibilityLabel,
  children,
}: DialogProps) {
  const styles = useThemeStyle(styleCreator);
  const themeName = useThemeName();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  const [isScreenReaderOn] = useAccessibility();
  const { progress, isDrawn } = useDialogProgress(visible);
  const root = useFocusHold(isDrawn);
  const modal = useModalLayer(isDrawn);
  const isSetAside = useIsSetAside();
  useImportantForAccessibilityOnAndroid();

  useEffect(() => {
    if (!visible || isSetAside) return;
    return subscribeBackButton(() => {
      onDismiss?.();
      return true;
    });
  }, [visible, isSetAside, onDismiss]);

  if (!isDrawn) return null;

  // Appears halfway, when the scrim has begun to dim what lies behind.
  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [2 * window.height, 0],
  });
  const opacity = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  const width = customWidth ?? window.width - 4 * metrics.gridStep - insets.left - insets.right;

  const panel = (
    <View style={[styles.panel, { width }, containerStyle]}>
      {!!title && (
        <View style={[styles.header, titleContainerStyle]}>
          <View style={styles.titles}>
            <Text
              accessibilityLabel={titleAccessibilityLabel}
              accessibilityRole="header"
              brandColor="label"
              testId="new-title"
              type="header"
            >
              {title}
            </Text>
            {!!subTitle && (
              <Text
                accessibilityLabel={subTitleAccessibilityLabel}
                style={styles.subTitle}
                testId="new-sub-title"
                type="body"
              >
                {subTitle}
              </Text>
            )}
          </View>
          {withCloseButton && (
            <Icon
              accessibilityLabel={AppConstants.CLOSE_ACTION_SHEET}
              color={colors[theme ?? themeName].grey33}
              hitSlop={metrics.hitSlopSmall}
              name="Tavrin/cross"
              onPress={() => onDismiss?.()}
              size={22}
              testId="close-button"
            />
          )}
        </View>
      )}
      {children}
    </View>
  );

  return (
    <View
      {...modal}
      aria-label={title || dialogAccessibilityLabel}
      aria-modal={modal.accessibilityViewIsModal}
      ref={root}
      role="dialog"
      style={[styles.screen, isSetAside && styles.aside]}
    >
      <Animated.View style={[styles.scrim, { opacity }]}>
        {isScreenReaderOn ? (
          <Pressable
            accessibilityActions={isIOS ? undefined : [{ name: 'activate', label: 'close' }]}
            accessibilityHint={isIOS ? AppConstants.DOUBLE_TAP_TO_CLOSE : undefined}
            accessibilityLabel={dialogAccessibilityLabel}
            aria-modal
            accessible
            onAccessibilityAction={() => onDismiss?.()}
            onPress={() => onDismiss?.()}
            style={styles.fill}
          />
        ) : (
          <Pressable accessible={false} tabIndex={-1} onPress={onPressOut} style={styles.fill} />
        )}
      </Animated.View>
      <View
        pointerEvents="box-none"
        style={[
          styles.container,
          {
            paddingTop: insets.top,
            paddingRight: insets.right,
            paddingBottom: insets.bottom,
            paddingLeft: insets.left,
          },
          wrapperStyle,
        ]}
      >
        <Animated.View
          style={[
            isLandScapeMargin && isLandScape && !isTablet && styles.landscapeMargin,
            { transform: [{ translateY }] },
          ]}
        >
          {withKeyboardAvoidingView ? (
            <KeyboardAvoidingView keyboardVerticalOffset={customKeyboardOffset}>
              {panel}
            </KeyboardAvoidingView>
          ) : (
            panel
          )}
        </Animated.View>
      </View>
    </View>
  );
}

const DURATION = 300;

/** Runs from 0 to 1 while the dialog opens; one that closes disappears at once. */
function useDialogProgress(visible: boolean) {
  const [progress] = useState(() => new Animated.Value(0));
  const [isShown, setShown] = useState(false);

  useEffect(() => {
    progress.setValue(0);
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: DURATION,
      easing: Easing.elastic(0.85),
      useNativeDriver,
    });
    animation.start(({ finished }) => finished && setShown(visible));
    return () => animation.stop();
  }, [progress, visible]);

  return { progress, isDrawn: visible || isShown };
}

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    screen: StyleSheet.absoluteFill,
    aside: { display: 'none' },
    fill: { flex: 1 },
    scrim: { ...StyleSheet.absoluteFill, backgroundColor: colors.scrimFade },
    container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    landscapeMargin: { marginTop: 8 * metrics.gridStep },
    panel: {
      padding: 2 * metrics.gridStep,
      borderRadius: metrics.gridStep,
      backgroundColor: palette.panel,
    },
    header: {
      flexDirection: 'row',
      alignItems: 'flex-start',
      gap: 2 * metrics.gridStep,
      marginHorizontal: -2 * metrics.gridStep,
      marginBottom: 2 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingBottom: 2 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: palette.background,
    },
    titles: { flex: 1 },
    subTitle: { marginTop: metrics.gridStep / 2 },
  });
