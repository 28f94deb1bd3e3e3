import { memo } from '@/utils/memo';

import type { RenderRow } from './listTypes';

type ListCellProps<Item> = {
  item: Item;
  index: number;
  renderItem: RenderRow<Item>;
  /** A new value draws the row again. */
  extraData?: unknown;
};

function Cell<Item>({ item, index, renderItem }: ListCellProps<Item>) {
  return renderItem({ item, index });
}

/** Lists draw all their cells again whenever their window moves; memoised, the rows stay out of it. */
export const ListCell = memo(Cell) as typeof Cell;
