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

/** Lists render all their cells again whenever they scroll further; memoised rows are skipped. */
export const ListCell = memo(Cell) as typeof Cell;
