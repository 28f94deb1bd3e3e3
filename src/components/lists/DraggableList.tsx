import {
  createContext,
  type PropsWithChildren,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useRefDirect } from '@/hooks/useRefDirect';
import { useNativeDriver } from '@/platform/drawing/animation';

import { holdTouches } from '../touch/holdTouches';
import type { EngineHandle, ListEngineProps, ListRow } from './listTypes';
import { PlatformList } from './PlatformList';
import { RowPlace } from './RowPlace';
import { type LiftedRow, useRowDrag } from './useRowDrag';

export type DraggableListProps<Item> = ListEngineProps<Item> & {
  /** Receives the list in its new order. */
  onDragEnd?: (result: { data: Item[] }) => void;
  /** How far a finger must move before a drag begins. */
  activationDistance?: number;
};

/** The assumed height of a row that has not been drawn yet. */
const ROW_HEIGHT = 64;

const toPoints = (padding: unknown) => (typeof padding === 'number' ? padding : 0);

/** A list whose rows can be dragged to a new order. */
export function DraggableList<Item>({
  ref,
  data,
  renderItem,
  keyExtractor,
  onScroll,
  onDragEnd,
  activationDistance = 0,
  ...rest
}: DraggableListProps<Item>) {
  // The new order is shown at once, even if the owner passes it back later.
  const [source, setSource] = useState(data);
  const [rows, setRows] = useState(data);

  const container = useRef<View>(null);
  const list = useRef<EngineHandle>(null);
  const [heights] = useState(() => new Map<string, number>());
  const keyOf = (index: number) => {
    const item = rows[index];
    return item === undefined ? '' : keyExtractor(item, index);
  };

  // The paddings of the content are as high as the bars that cover the list there.
  const { paddingTop, paddingBottom } = StyleSheet.flatten(rest.contentContainerStyle) ?? {};

  const moveRow = (from: number, to: number) => {
    const next = moveItem(rows, from, to);
    setRows(next);
    onDragEnd?.({ data: next });
  };

  const { lifted, travel, drag } = useRowDrag({
    container,
    list,
    count: rows.length,
    heightOf: (index) => heights.get(keyOf(index)) ?? ROW_HEIGHT,
    covered: { top: toPoints(paddingTop), bottom: toPoints(paddingBottom) },
    activationDistance,
    onDrop: ({ from, to }) => moveRow(from, to),
  });
  useEffect(() => holdTouches(container.current, drag.isLifted), [drag]);
  // What arrives meanwhile would put another row under the finger.
  if (source !== data && !lifted) {
    setSource(data);
    setRows(data);
  }

  const liftedHeight = lifted ? (heights.get(keyOf(lifted.from)) ?? ROW_HEIGHT) : 0;

  return (
    <DragContext value={{ lifted, liftedHeight, travel }}>
      <View ref={container} onTouchEnd={drag.drop} style={styles.container} {...drag.panHandlers}>
        <PlatformList
          {...rest}
          liftedRow={lifted?.from}
          ref={(handle) => {
            list.current = handle;
            if (typeof ref === 'function') ref(handle);
            else if (ref) ref.current = handle;
          }}
          data={rows}
          keyExtractor={keyExtractor}
          onScroll={(event) => {
            drag.handleScroll(event.nativeEvent.contentOffset.y);
            onScroll?.(event);
          }}
          renderItem={({ item, index }) => (
            <DraggableRow
              index={index}
              onHeight={(height) => heights.set(keyExtractor(item, index), height)}
            >
              <RowPlace value={{ index, count: rows.length, moveTo: (to) => moveRow(index, to) }}>
                <RowContent
                  drag={() => drag.lift(index)}
                  index={index}
                  item={item}
                  renderItem={renderItem}
                />
              </RowPlace>
            </DraggableRow>
          )}
          scrollEnabled={lifted === null && rest.scrollEnabled !== false}
        />
      </View>
    </DragContext>
  );
}

export function moveItem<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const others = items.filter((_, index) => index !== from);
  return [...others.slice(0, to), ...items.slice(from, from + 1), ...others.slice(to)];
}

type Drag = { lifted: LiftedRow | null; liftedHeight: number; travel: Animated.Value };

/**
 * The state of a drag. It goes through a context, so that the cells of the list need not be drawn
 * again.
 */
const DragContext = createContext<Drag | null>(null);

type RowContentProps<Item> = ListRow<Item> & {
  renderItem: ListEngineProps<Item>['renderItem'];
};

function RowContent<Item>({ renderItem, index, ...row }: RowContentProps<Item>) {
  const isActive = useContext(DragContext)?.lifted?.from === index;
  return renderItem({ ...row, index, isActive });
}

type DraggableRowProps = PropsWithChildren<{ index: number; onHeight: (height: number) => void }>;

/** Follows the finger, or makes room for the row that is dragged. */
function DraggableRow({ index, onHeight, children }: DraggableRowProps) {
  const drag = useContext(DragContext);
  const lifted = drag?.lifted;
  const shift = useRefDirect(new Animated.Value(0));
  const isLifted = lifted?.from === index;
  const room = lifted ? roomFor(lifted, index) * (drag?.liftedHeight ?? 0) : 0;
  const isDragging = Boolean(lifted);

  useEffect(() => {
    // After the drop the row is in its new place and needs no offset.
    if (!isDragging) shift.setValue(0);
    else Animated.timing(shift, { toValue: room, duration: 160, useNativeDriver }).start();
  }, [isDragging, room, shift]);

  return (
    <Animated.View
      onLayout={(event) => onHeight(event.nativeEvent.layout.height)}
      style={[
        { transform: [{ translateY: isLifted && drag ? drag.travel : shift }] },
        isLifted && styles.lifted,
      ]}
    >
      {children}
    </Animated.View>
  );
}

/** Rows between the old and the new place move up or down by one. */
function roomFor({ from, to }: LiftedRow, index: number): -1 | 0 | 1 {
  if (index > from && index <= to) return -1;
  return index < from && index >= to ? 1 : 0;
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  lifted: { elevation: 8, opacity: 0.95 },
});
