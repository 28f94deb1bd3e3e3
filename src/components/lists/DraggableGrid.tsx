import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import Sortable, { type DragMoveParams } from 'react-native-sortables';

export type GridItem = {
  key: string;
  /** The block cannot be lifted; taps still reach it. */
  disabledDrag?: boolean;
  /** The block keeps its place while others move. */
  disabledReSorted?: boolean;
};

export type DraggableGridProps<Item extends GridItem> = {
  /** The blocks in their order. To keep a new order, pass it back here. */
  data: readonly Item[];
  numColumns: number;
  renderItem: (item: Item, order: number) => ReactNode;
  /** The width of a block, unless given. */
  itemHeight?: number;
  /** Style of the content that holds the blocks. */
  style?: StyleProp<ViewStyle>;
  /** Style of the lifted block, in place of the usual one. */
  dragStartAnimation?: StyleProp<ViewStyle>;
  onItemPress?: (item: Item) => void;
  onDragStart?: (item: Item) => void;
  /** Called for every move of the finger. */
  onDragging?: (touch: DragMoveParams['touchData']) => void;
  /** The lifted block has taken another place. */
  onResetSort?: (data: Item[]) => void;
  /** The finger was lifted. */
  onDragRelease?: (data: Item[]) => void;
  /** Depth in points of the two zones in which the grid scrolls by itself. */
  scrollAreaSize?: number;
  /** Points a second, at most, at which it does so. */
  scrollSpeed?: number;
};

const LONG_PRESS = 500;

/** A scrolling grid of equal blocks that a finger can bring into another order. */
export function DraggableGrid<Item extends GridItem>({
  data,
  numColumns,
  renderItem,
  itemHeight,
  style,
  dragStartAnimation,
  onItemPress,
  onDragStart,
  onDragging,
  onResetSort,
  onDragRelease,
  scrollAreaSize = 20,
  scrollSpeed = 720,
}: DraggableGridProps<Item>) {
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const [width, setWidth] = useState(0);
  const [liftedKey, setLiftedKey] = useState<string>();
  const blockHeight = itemHeight ?? width / numColumns;

  const inOrder = (keys: readonly string[]) =>
    keys.flatMap((key) => data.find((item) => item.key === key) ?? []);

  return (
    <Animated.ScrollView
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      ref={scroller}
    >
      <View style={style}>
        {width > 0 && (
          <Sortable.Grid
            activeItemScale={dragStartAnimation ? 1 : 1.1}
            autoScrollActivationOffset={scrollAreaSize}
            autoScrollMaxVelocity={scrollSpeed}
            columns={numColumns}
            customHandle
            data={[...data]}
            dragActivationDelay={LONG_PRESS}
            // The finger keeps its place on the block.
            enableActiveItemSnap={false}
            keyExtractor={({ key }) => key}
            onDragEnd={({ indexToKey }) => {
              setLiftedKey(undefined);
              onDragRelease?.(inOrder(indexToKey));
            }}
            onDragMove={({ touchData }) => onDragging?.(touchData)}
            onDragStart={({ key }) => {
              setLiftedKey(key);
              for (const item of inOrder([key])) onDragStart?.(item);
            }}
            onOrderChange={({ indexToKey }) => onResetSort?.(inOrder(indexToKey))}
            renderItem={({ item, index }) => (
              <Sortable.Handle mode={modeOf(item)}>
                <Pressable
                  delayLongPress={LONG_PRESS}
                  // Without it, dropping a block would count as a press.
                  onLongPress={() => {}}
                  onPress={() => onItemPress?.(item)}
                  style={[
                    styles.block,
                    { height: blockHeight },
                    item.key === liftedKey && dragStartAnimation,
                  ]}
                >
                  {renderItem(item, index)}
                </Pressable>
              </Sortable.Handle>
            )}
            scrollableRef={scroller}
          />
        )}
      </View>
    </Animated.ScrollView>
  );
}

function modeOf({ disabledDrag, disabledReSorted }: GridItem) {
  if (disabledReSorted) return 'fixed-order';
  return disabledDrag ? 'non-draggable' : 'draggable';
}

const styles = StyleSheet.create({ block: { alignItems: 'center' } });
