import { type ReactNode, useEffect, useRef, useState } from 'react';
import { LayoutAnimation, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Swipeable, {
  SwipeDirection,
  type SwipeableMethods,
} from 'react-native-gesture-handler/ReanimatedSwipeable';
import { runOnJS, type SharedValue, useAnimatedReaction } from 'react-native-reanimated';

import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { runAfterInteractions } from '@/platform/device/appLife';
import { memo } from '@/utils/memo';

import { dropNextClick } from '../touch/dropNextClick';
import { getOwnDragProps } from '../touch/ownDrags';
import { type SwipeRowAction, SwipeRowButton } from './SwipeRowButton';
import { SwipeRowCoordinator } from './SwipeRowCoordinator';

export type SwipeRowProps = {
  /** Buttons at the right end. Without any the row does not move. */
  actions?: readonly SwipeRowAction[];
  leftSwipeActions?: readonly SwipeRowAction[];
  /** Called when the row was pulled far beyond its buttons. */
  onFullSwipe?: () => void;
  /** Rows of one group close each other. */
  parentId?: string;
  rowId?: string;
  hasShadow?: boolean;
  /** Called as soon as the row begins to open or to close. */
  onSwipeActions?: (state: { showContextButton: boolean }) => void;
  style?: StyleProp<ViewStyle>;
  childrenContainerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A pull of this many points runs `onFullSwipe`. */
const FULL_SWIPE = 280;

/**
 * After this many points the row follows the finger. The tabs around it wait for 10 and more, so
 * the row is first.
 */
const FIRST_PULL = 7;
const NEVER = 10_000;

/** The side to which the row has been moved; its buttons are visible on the other side. */
type Opening = 'left' | 'right' | undefined;

/**
 * Watches how far the row is pulled. It is drawn among the buttons, because only they get that
 * value.
 */
function PullWatcher({
  translation,
  onChange,
}: {
  translation: SharedValue<number>;
  onChange: (isFull: boolean) => void;
}) {
  useAnimatedReaction(
    () => Math.abs(translation.value) >= FULL_SWIPE,
    (isFull, wasFull) => {
      if (isFull !== (wasFull ?? false)) runOnJS(onChange)(isFull);
    },
  );
  return null;
}

const Buttons = ({ actions }: { actions: readonly SwipeRowAction[] }) => (
  <View importantForAccessibility="no-hide-descendants" style={styles.buttons}>
    {actions.map((action) => (
      <SwipeRowButton
        key={`${action.icon}${action.label || action.accessibilityLabel}`}
        {...action}
      />
    ))}
  </View>
);

/**
 * Invisible copies of the buttons on the left. They are drawn in the panel on the right, which lies
 * over the whole row and would take the presses otherwise.
 */
const LeftTargets = ({ actions }: { actions: readonly SwipeRowAction[] }) => (
  <View style={styles.leftTargets}>
    {actions.map(({ onPress, disabled }, index) => (
      <SwipeRowButton key={index} disabled={disabled} onPress={onPress} />
    ))}
  </View>
);

/** A row that the user swipes aside to reach its buttons. */
export const SwipeRow = memo(function SwipeRow({
  actions = [],
  leftSwipeActions = [],
  onFullSwipe,
  parentId,
  rowId,
  hasShadow = true,
  onSwipeActions,
  style,
  childrenContainerStyle,
  children,
}: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null);
  const isPulledFull = useRef(false);
  const [opening, setOpening] = useState<Opening>();
  const { isOfflineMode } = useOfflineModeInfo();

  useEffect(() => {
    if (!parentId || !rowId) return;
    return SwipeRowCoordinator.addSubscriber(parentId, (group, openedRow, event) => {
      if (group === parentId && event === 'open' && openedRow !== rowId) row.current?.close();
      if (!group && !openedRow) requestAnimationFrame(() => row.current?.close());
    });
  }, [parentId, rowId]);

  const containerStyle = [styles.container, hasShadow && styles.withShadow, style];
  // Most rows have no buttons, and a gesture handler costs more than the row itself.
  if (actions.length === 0) {
    return (
      <View style={containerStyle}>
        <View style={childrenContainerStyle}>{children}</View>
      </View>
    );
  }

  const announce = (event: 'open' | 'close') => {
    onSwipeActions?.({ showContextButton: event === 'close' });
    requestAnimationFrame(() => {
      if (!parentId || !rowId) return;
      if (event === 'open') SwipeRowCoordinator.notifyOpen(parentId, rowId);
      else SwipeRowCoordinator.notifyClose(parentId, rowId);
    });
  };

  const handleOpen = (direction: SwipeDirection) => {
    setOpening(direction === SwipeDirection.LEFT ? 'left' : 'right');
    announce('open');
    if (!isPulledFull.current || !onFullSwipe) return;
    isPulledFull.current = false;
    row.current?.close();
    runAfterInteractions(() => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      onFullSwipe();
    });
  };

  const handleClose = () => {
    setOpening(undefined);
    announce('close');
  };

  // The directions in which the row itself moves. A drag in another direction changes the tab.
  const own = {
    left: opening !== 'left' || onFullSwipe !== undefined,
    right: opening === 'left' || (!opening && leftSwipeActions.length > 0),
  };

  const watchPull = (translation: SharedValue<number>) =>
    onFullSwipe && (
      <PullWatcher
        onChange={(isFull) => {
          isPulledFull.current = isFull;
        }}
        translation={translation}
      />
    );

  return (
    <Swipeable
      {...(isOfflineMode ? undefined : getOwnDragProps(own))}
      childrenContainerStyle={childrenContainerStyle}
      containerStyle={containerStyle}
      dragOffsetFromLeftEdge={own.right ? FIRST_PULL : NEVER}
      dragOffsetFromRightEdge={own.left ? FIRST_PULL : NEVER}
      enabled={!isOfflineMode}
      onSwipeableCloseStartDrag={dropNextClick}
      onSwipeableOpenStartDrag={dropNextClick}
      onSwipeableWillClose={handleClose}
      onSwipeableWillOpen={handleOpen}
      overshootFriction={1.5}
      overshootLeft={false}
      overshootRight={Boolean(onFullSwipe)}
      ref={row}
      renderLeftActions={
        leftSwipeActions.length > 0 ? () => <Buttons actions={leftSwipeActions} /> : undefined
      }
      renderRightActions={(_progress, translation) => (
        <>
          {watchPull(translation)}
          {leftSwipeActions.length > 0 && <LeftTargets actions={leftSwipeActions} />}
          <Buttons actions={actions} />
        </>
      )}
    >
      {children}
    </Swipeable>
  );
});

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  withShadow: { overflow: 'visible' },
  leftTargets: { position: 'absolute', top: 0, bottom: 0, left: 0, flexDirection: 'row' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end' },
});
