import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS } from '@/platform/device/device';
import { colors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { KeyboardAvoidingView } from '../screen/KeyboardAvoidingView';
import { RichText } from '../text/RichText';
import { Text } from '../text/Text';
import { useFloorHeight } from './noticeFloor';
import type { NoticeSlide, ShownNotice } from './NoticeSlide';
import { tabIntoNotice } from './tabIntoNotice';

type NotificationViewProps = ShownNotice & {
  /** Moves the banner. */
  slide: NoticeSlide;
};

/** Shows one notice at a time at the bottom of the screen. */
export function NotificationView(props: NotificationViewProps) {
  // On iPhones only a view that exists before the keyboard opens can follow it.
  return props.notice || isIOS ? <Banner {...props} /> : null;
}

function Banner({ notice, isInPlace, slide }: NotificationViewProps) {
  const styles = useThemeStyle(styleCreator);
  const insets = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const { isTablet } = useTabletContext();
  const floor = useFloorHeight();
  const banner = useRef<View>(null);

  useEffect(() => (notice ? tabIntoNotice(banner.current, slide) : undefined), [notice, slide]);

  const margin = isTablet ? width / 4 : 2 * metrics.gridStep + insets.left;
  const translateY = slide.progress.interpolate({
    inputRange: [0, 1],
    outputRange: [SLIDE_DISTANCE, 0],
  });
  const { type = 'primary', bottom = 0 } = notice ?? {};
  const textStyle = type === 'secondary' ? styles.secondaryText : styles.primaryText;

  return (
    <KeyboardAvoidingView
      behavior="position"
      pointerEvents="box-none"
      style={[styles.host, !notice && styles.hidden]}
    >
      <Animated.View
        {...testIdProps('notification-view', { disabled: !notice })}
        accessibilityLiveRegion="polite"
        // A finger that is already on the screen below keeps its press while the banner slides in.
        pointerEvents={isInPlace ? 'auto' : 'none'}
        ref={banner}
        style={[
          styles.banner,
          styles[type],
          {
            right: margin,
            bottom: Math.max(bottom, floor + metrics.gridStep),
            left: margin,
            transform: [{ translateY }],
          },
        ]}
      >
        <View style={styles.content}>
          {!!notice?.title && (
            <Text isBold style={[textStyle, styles.title]}>
              {notice.title}
            </Text>
          )}
          <RichText
            error={notice?.error}
            getInlineActionStyle={notice?.getInlineActionStyle}
            isBold={notice?.isMessageBold ?? true}
            linkStyle={type === 'secondary' && styles.secondaryLink}
            onInlineActionPress={notice?.onInlineActionPress}
            style={textStyle}
          >
            {notice?.message ?? ''}
          </RichText>
        </View>
        {!!notice?.actions && (
          <View style={styles.actions}>
            {notice.actions.map(({ title, onPress }) => (
              <Text
                key={title}
                isBold
                accessibilityLabel={title}
                containerStyle={styles.action}
                onPress={() => {
                  slide.answer(notice);
                  onPress();
                }}
                style={[styles.actionText, type === 'secondary' && styles.secondaryText]}
                type="link"
              >
                {title}
              </Text>
            ))}
          </View>
        )}
      </Animated.View>
    </KeyboardAvoidingView>
  );
}

/** Far enough down to be below the edge wherever the banner stands. */
const SLIDE_DISTANCE = 300;

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    host: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
    hidden: { display: 'none' },
    banner: {
      position: 'absolute',
      flexDirection: 'row',
      borderRadius: 4,
      boxShadow: `0 4px 4px ${palette.shadow1}`,
      elevation: 16,
    },
    primary: { backgroundColor: palette.snackFill2 },
    secondary: { backgroundColor: palette.snackFill },
    primaryText: { color: palette.headText },
    secondaryText: { color: colors.white },
    secondaryLink: { color: colors.white, textDecorationLine: 'underline' },
    content: { flex: 1, padding: 2 * metrics.gridStep },
    title: { marginBottom: metrics.gridStep },
    actions: { flexDirection: 'row', borderLeftWidth: 1, borderLeftColor: palette.border2 },
    action: { justifyContent: 'center', paddingHorizontal: 2 * metrics.gridStep },
    actionText: { textAlign: 'center' },
  });
