import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { moveKeys } from '@/platform/accessibility/moveKeys';
import { announce, focusScreenReader } from '@/platform/accessibility/screenReader';
import { metrics } from '@/theme/metrics';

import { RowPlace } from '../lists/RowPlace';
import { Icon, type IconName } from '../pictures/Icon';

type ReorderHandleProps = {
  icon: IconName;
  /** The row's spoken name. */
  name: string;
  /** Ends the spoken label. */
  hint: string | number;
  /** Starts the list's drag. */
  onDrag: () => void;
};

/** Drags a row to a new place. Keyboards and screen readers move it there step by step. */
export function ReorderHandle({ icon, name, hint, onDrag }: ReorderHandleProps) {
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const place = useContext(RowPlace);
  const handle = useRef<View>(null);
  const [lastMove, setLastMove] = useState<{ from: number }>();

  const move = (by: 1 | -1) => {
    const to = place ? place.index + by : -1;
    if (!place || to < 0 || to >= place.count) return;
    setLastMove({ from: place.index });
    place.moveTo(to);
  };

  const tellPlace = useEffectEvent((from: number) => {
    // The owner of the list may have left the row where it was.
    if (!place || place.index === from || !handle.current) return;
    // A row that is drawn in another place loses the focus.
    focusScreenReader(handle.current);
    announce(t('common.rowPlace', { name, place: place.index + 1, count: place.count }));
  });
  useEffect(() => {
    if (lastMove) tellPlace(lastMove.from);
  }, [lastMove]);

  return (
    <Pressable
      {...accessibilityProps({
        accessibilityLabel: `${name}-reorder-button-${hint}`,
        accessibilityHint: 'Drag to reorder',
        accessibilityRole: 'button',
      })}
      {...moveKeys(move)}
      accessibilityActions={[
        { name: 'moveUp', label: t('common.moveUp') },
        { name: 'moveDown', label: t('common.moveDown') },
      ]}
      accessible
      delayLongPress={HANDLE_DELAY}
      hitSlop={metrics.hitSlopExtraSmall}
      onAccessibilityAction={({ nativeEvent }) =>
        move(nativeEvent.actionName === 'moveUp' ? -1 : 1)
      }
      onLongPress={onDrag}
      ref={handle}
      style={styles.handle}
    >
      <Icon color={colors.label} name={icon} size={isTablet ? 24 : 18} />
    </Pressable>
  );
}

/** Shorter than the hold that drags a whole row, since a handle has no other purpose. */
const HANDLE_DELAY = 150;

const styles = StyleSheet.create({
  handle: { padding: 1.5 * metrics.gridStep, userSelect: 'none' },
});
