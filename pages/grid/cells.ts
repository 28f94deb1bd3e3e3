import type { GridTexts } from '@/components/grid/gridTexts';

import { create } from './dom';
import type { ColumnBox } from './layout';
import { getDef, type GridModel, type GridModelRow } from './model';
import { getCellText, getDirection, getField, getLocalTime, type UserClock } from './values';

const changeFields = ['DeltaPrice', 'DeltaPercent'];
const sides: Partial<Record<string, string>> = { Bid: 'bid', Offer: 'offer' };

function getTone(field: string, value: unknown): string | undefined {
  if (field === 'OrderType') return sides[String(value)];
  const direction = changeFields.includes(field) ? getDirection(value) : 0;
  if (direction === 0) return undefined;
  return direction > 0 ? 'rise' : 'fall';
}

/** Writes the texts and styles of cells and group rows. */
export function createCellWriter(model: GridModel, texts: GridTexts, clock: UserClock) {
  const getText = (value: unknown, column: ColumnBox['column']) => {
    const def = getDef(column);
    return def.type === 'time' ? getLocalTime(value, clock) : getCellText(value, def);
  };

  return {
    getText,

    fillCell(
      { element, text }: { element: HTMLElement; text: HTMLElement },
      { original }: GridModelRow,
      { column, index }: ColumnBox,
    ) {
      const value = getField(original, column.id);
      const { noteField = '', hasLongText } = getDef(column);
      const className = [
        'cell',
        index === 0 && 'first',
        index === 0 && original.IsAlerted === true && 'alerted',
        model.holdsAmounts(column) && 'right',
        hasLongText && 'long',
        getTone(column.id, value),
      ]
        .filter(Boolean)
        .join(' ');
      if (element.className !== className) element.className = className;
      const content = getText(value, column);
      if (text.textContent !== content) text.textContent = content;
      const note = String(getField(original, noteField) ?? '');
      if ((element.dataset.note ?? '') === note) return;
      if (note) element.dataset.note = note;
      else delete element.dataset.note;
    },

    fillGroup(button: HTMLElement, row: GridModelRow) {
      const column = model.table.getColumn(row.groupingColumnId ?? '');
      const members = row.getLeafRows().filter((member) => !member.getIsGrouped());
      const text = column && getText(getField(row.original, column.id), column);
      const isOpen = row.getIsExpanded();
      button.style.paddingLeft = `${8 + row.depth * 20}px`;
      button.setAttribute('aria-expanded', String(isOpen));
      button.replaceChildren(
        create('i', { className: `icon icon-${isOpen ? 'open' : 'closed'}` }),
        create('b', { text: text || texts.blanks }),
        create('span', { text: String(members.length) }),
      );
    },
  };
}

export type CellWriter = ReturnType<typeof createCellWriter>;
