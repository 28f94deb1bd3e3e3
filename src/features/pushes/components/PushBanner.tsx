import { type ComponentType, useEffect, useEffectEvent } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import {
  PanGestureHandler,
  type PanGestureHandlerStateChangeEvent,
  State,
} from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFocusHold } from '@/hooks/accessibility/useFocusHold';
import { useTimedOutItemAnimation } from '@/hooks/animation/useTimedOutItemAnimation';
import { useRefDirect } from '@/hooks/useRefDirect';
import type { PushPreviewRequest } from '@/hub/hosts';
import { t } from '@/i18n/t';
import { subscribeBackButton } from '@/platform/device/backButton';
import { useNativeDriver } from '@/platform/drawing/animation';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { PNArticleView } from './PNArticleView';
import { PNPriceView } from './PNPriceView';
import { PNReportView } from './PNReportView';

export type PushPreview = PushPreviewRequest & {
  /** Somebody is typing, and would lose the next letters to a banner that takes the keyboard. */
  leavesKeyboard: boolean;
};

type PushBannerProps = {
  /** The subject of the latest push; without one the banner disappears. */
  item: PushPreview | null;
  onDismiss: () => void;
};

type CardProps = { item: object; onPress: () => void };

/** The distance by which the banner slides in from above, and can be pushed back. */
const TRAVEL = 100;
/** Dragging the banner down this far keeps it open. */
const KEEP_DISTANCE = 20;
const RETURN_DURATION = 100;

const cards = { prices: PNPriceView, articles: PNArticleView, reports: PNReportView };

/** The card at the top of the screen that shows the subject of a push for some seconds. */
export function PushBanner({ item, onDismiss }: PushBannerProps) {
  const insets = useSafeAreaInsets();
  const drag = useRefDirect(new Animated.Value(0));
  const { activeItem, animation, hasArrived } = useTimedOutItemAnimation({ item });
  useEffect(() => drag.setValue(0), [activeItem, drag]);

  const isOpen = Boolean(item && activeItem);
  const root = useFocusHold(isOpen && !item?.leavesKeyboard);
  const close = useEffectEvent(() => {
    onDismiss();
    return true;
  });
  useEffect(() => (isOpen ? subscribeBackButton(() => close()) : undefined), [isOpen]);
  if (!activeItem) return null;

  const endDrag = ({ nativeEvent }: PanGestureHandlerStateChangeEvent) => {
    if (nativeEvent.oldState !== State.ACTIVE) return;
    if (nativeEvent.translationY < KEEP_DISTANCE) {
      onDismiss();
    } else {
      Animated.timing(drag, { toValue: 0, duration: RETURN_DURATION, useNativeDriver }).start();
    }
  };

  const translateY = Animated.multiply(animation, Animated.add(drag, TRAVEL)).interpolate({
    inputRange: [0, TRAVEL],
    outputRange: [-TRAVEL, 0],
    extrapolate: 'clamp',
  });
  const margin = 2 * metrics.gridStep;
  // The type of the data is only known to the sender of the request and to the card of its kind.
  const Card = cards[activeItem.itemType] as ComponentType<CardProps>;

  return (
    <View
      aria-label={t('alertsNews.push')}
      // A press that meets the banner on its way was meant for what it covers.
      pointerEvents={hasArrived ? 'auto' : 'none'}
      ref={root}
      role="dialog"
      style={StyleSheet.absoluteFill}
      testID="push-banner"
    >
      <Animated.View style={[styles.scrim, { opacity: animation }]}>
        <Pressable
          accessible={false}
          onPress={onDismiss}
          style={StyleSheet.absoluteFill}
          tabIndex={-1}
          testID="push-banner-scrim"
        />
      </Animated.View>
      <PanGestureHandler
        activeOffsetY={[-10, 10]}
        onGestureEvent={Animated.event([{ nativeEvent: { translationY: drag } }], {
          useNativeDriver,
        })}
        onHandlerStateChange={endDrag}
      >
        <Animated.View
          accessibilityLiveRegion="polite"
          collapsable={false}
          style={[
            styles.card,
            {
              top: insets.top + margin,
              right: insets.right + margin,
              left: insets.left + margin,
              opacity: animation,
              transform: [{ translateY }],
            },
          ]}
        >
          <Card item={activeItem.itemData} onPress={onDismiss} />
        </Animated.View>
      </PanGestureHandler>
    </View>
  );
}

const styles = StyleSheet.create({
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: colors.scrimFade },
  card: { position: 'absolute' },
});
