import type { GridRow, SymbolMenuItem } from '@/components/grid/gridPageTypes';
import type { GridTexts } from '@/components/grid/gridTexts';

import { create } from './dom';
import { createMenu } from './popup';

/** The items for the user's own lists, whose screens do not set any. */
const ownItems: readonly SymbolMenuItem[] = ['remove', 'alert', 'add'];

/** A calculation can only be removed from its list, as can a code that has no price any more. */
export const getMenuItems = ({ HasNoData, isCalculation }: GridRow, items = ownItems) =>
  HasNoData || isCalculation ? items.filter((item) => item === 'remove') : items;

export const getRowName = ({ Description, Symbol: code }: GridRow) => String(Description || code);

/** The menu of a row, with actions for its symbol, which it names: the row may have moved. */
export function createRowMenu(
  texts: GridTexts,
  row: GridRow,
  items: readonly SymbolMenuItem[],
  onChoose: (item: SymbolMenuItem) => void,
): HTMLElement {
  const labels: Record<SymbolMenuItem, { icon: string; text: string }> = {
    chart: { icon: 'chart', text: texts.addToChart },
    alert: { icon: 'alert', text: row.IsAlerted ? texts.removeAlert : texts.createAlert },
    add: { icon: 'plus', text: texts.addToWatchlist },
    remove: { icon: 'trash', text: texts.removeFromWatchlist },
  };
  const menu = createMenu(items.map((item) => ({ ...labels[item], act: () => onChoose(item) })));
  return create(
    'div',
    { className: 'row-menu-popup' },
    create('p', { text: getRowName(row) }),
    menu,
  );
}
