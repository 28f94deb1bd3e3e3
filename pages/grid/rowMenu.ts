import type { GridRow, SymbolMenuItem } from '@/components/grid/gridPageTypes';
import type { GridTexts } from '@/components/grid/gridTexts';

import { createMenu } from './popup';

/** The items for the user's own lists, whose screens do not set any. */
const ownItems: readonly SymbolMenuItem[] = ['remove', 'alert', 'add'];

/** The menu of a row, with actions for its symbol. */
export function createRowMenu(
  texts: GridTexts,
  row: GridRow,
  items: readonly SymbolMenuItem[] | undefined,
  onChoose: (item: SymbolMenuItem) => void,
): HTMLElement {
  const labels: Record<SymbolMenuItem, { icon: string; text: string }> = {
    chart: { icon: 'chart', text: texts.addToChart },
    alert: { icon: 'alert', text: row.IsAlerted ? texts.removeAlert : texts.createAlert },
    add: { icon: 'plus', text: texts.addToWatchlist },
    remove: { icon: 'trash', text: texts.removeFromWatchlist },
  };
  return createMenu(
    (items ?? ownItems).map((item) => ({ ...labels[item], act: () => onChoose(item) })),
  );
}
