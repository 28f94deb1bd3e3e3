import type { GridInitParams } from '@/components/grid/gridPageTypes';

import { addCover } from '../bridge';
import { create } from './dom';
import { createColumnList, createFilterPanel, type ListHost } from './lists';

type Panels = NonNullable<GridInitParams['sideBarConfig']>['toolPanels'];

/** The strip next to the grid that opens its panels. */
export function createSideBar(host: ListHost, toolPanels: Panels) {
  const { texts } = host;
  const kinds: Record<string, { text: string; draw: () => HTMLElement } | undefined> = {
    columns: { text: texts.columns, draw: () => createColumnList(host) },
    filters: { text: texts.filters, draw: () => createFilterPanel(host) },
  };
  const panel = create('div', { className: 'side-panel', attributes: { hidden: true } });
  let open: HTMLElement | undefined;
  let uncover = () => {};

  const show = (button?: HTMLElement, content?: HTMLElement) => {
    uncover();
    if (button) {
      uncover = addCover(() => {
        button.focus();
        show();
      });
    }
    open?.setAttribute('aria-expanded', 'false');
    open = button;
    open?.setAttribute('aria-expanded', 'true');
    panel.hidden = !content;
    panel.replaceChildren(content ?? '');
  };
  const buttons = toolPanels.flatMap(({ id }) => {
    const kind = kinds[id];
    if (!kind) return [];
    const button: HTMLElement = create('button', {
      className: 'side-tab',
      text: kind.text,
      attributes: { type: 'button', 'aria-expanded': 'false' },
      onClick: () => (open === button ? show() : show(button, kind.draw())),
    });
    return button;
  });

  const tabs = create('div', { className: 'side-tabs' }, ...buttons);
  const element = create('div', { className: 'side-bar' }, tabs, panel);
  element.hidden = buttons.length === 0;
  return { element, close: () => show() };
}
