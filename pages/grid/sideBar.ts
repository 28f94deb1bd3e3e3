import type { GridInitParams } from '@/components/grid/gridPageTypes';

import { create } from './dom';
import { createColumnList, createFilterPanel, type ListHost } from './lists';

type Panels = NonNullable<GridInitParams['sideBarConfig']>['toolPanels'];

/** The strip beside the grid from which its panels slide in. */
export function createSideBar(host: ListHost, toolPanels: Panels): HTMLElement {
  const { texts } = host;
  const kinds: Record<string, { text: string; draw: () => HTMLElement } | undefined> = {
    columns: { text: texts.columns, draw: () => createColumnList(host) },
    filters: { text: texts.filters, draw: () => createFilterPanel(host) },
  };
  const panel = create('div', { className: 'side-panel', attributes: { hidden: true } });
  let open: string | undefined;

  const buttons = toolPanels.flatMap(({ id, labelDefault }) => {
    const kind = kinds[id];
    if (!kind) return [];
    const button = create('button', {
      className: 'side-tab',
      text: kind.text || labelDefault,
      attributes: { type: 'button', 'aria-expanded': 'false' },
      onClick: () => {
        open = open === id ? undefined : id;
        panel.hidden = open === undefined;
        panel.replaceChildren(...(open ? [kind.draw()] : []));
        for (const other of buttons) {
          other.setAttribute('aria-expanded', String(other === button && open === id));
        }
      },
    });
    return button;
  });
  return create(
    'div',
    { className: 'side-bar' },
    panel,
    create('div', { className: 'side-tabs' }, ...buttons),
  );
}
