import type { GridTexts } from '@/components/grid/gridTexts';

import { create, createIconButton } from './dom';
import { getDef, type GridModel } from './model';

/** Shows the columns by which rows are grouped, and accepts another one that is dragged here. */
export function createDropArea({ table }: GridModel, texts: GridTexts, onChange: () => void) {
  const element = create('div', { className: 'drop-area', attributes: { hidden: true } });

  return {
    element,
    draw(isAllowed: boolean, isDragging: boolean) {
      const grouped = table.atoms.grouping.get().flatMap((id) => table.getColumn(id) ?? []);
      element.hidden = !isAllowed || (grouped.length === 0 && !isDragging);
      const chips = grouped.map((column) =>
        create(
          'span',
          { className: 'chip', text: getDef(column).headerName },
          createIconButton('clear', texts.ungroup, () => {
            column.toggleGrouping();
            onChange();
          }),
        ),
      );
      element.replaceChildren(...(chips.length > 0 ? chips : [texts.dropHere]));
    },
  };
}
