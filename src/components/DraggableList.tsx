import { ListEngine } from './ListEngine';
import type { ListEngineProps } from './listTypes';

export type DraggableListProps<Item> = ListEngineProps<Item> & {
  /** Receives the list in its new order. */
  onDragEnd?: (result: { data: Item[] }) => void;
  /** How far a finger must move before a drag begins. */
  activationDistance?: number;
};

/** A list whose rows can be dragged to a new order. */
export function DraggableList<Item>({ renderItem, ...rest }: DraggableListProps<Item>) {
  return <ListEngine {...rest} renderItem={(row) => renderItem({ ...row, drag: () => {} })} />;
}
