import type { GridInitParams } from '@/components/grid/gridPageTypes';

import { create } from './dom';
import { createColumnList, createFilterList, type ListHost } from './lists';
import type { GridColumn } from './model';
import { getDef } from './model';
import { createMenu, type MenuItem } from './popup';

type Tab = NonNullable<GridInitParams['contextMenuTabs']>[number];

type ColumnMenuHost = ListHost & {
  tabs: readonly Tab[];
  canGroup: boolean;
};

function createGeneralTab(
  host: ColumnMenuHost,
  column: GridColumn,
  showColumns: () => void,
): HTMLElement {
  const { texts, model, canGroup, onColumns } = host;
  const { lockPinned } = getDef(column);
  const sorted = column.getIsSorted();
  const isPinned = Boolean(column.getIsPinned());
  const isGrouped = column.getIsGrouped();

  const act = (change: () => void) => () => {
    change();
    onColumns();
  };
  const items: (MenuItem | false)[] = [
    sorted !== 'asc' && {
      icon: 'up',
      text: texts.sortAscending,
      act: act(() => column.toggleSorting(false)),
    },
    sorted !== 'desc' && {
      icon: 'down',
      text: texts.sortDescending,
      act: act(() => column.toggleSorting(true)),
    },
    sorted !== false && {
      icon: 'clear',
      text: texts.clearSort,
      act: act(() => column.clearSorting()),
    },
    !lockPinned && {
      icon: 'pin',
      text: isPinned ? texts.unpin : texts.pin,
      act: act(() => column.pin(isPinned ? false : 'start')),
    },
    canGroup && {
      icon: 'group',
      text: isGrouped ? texts.ungroup : texts.groupBy,
      act: act(() => column.toggleGrouping()),
    },
    !model.isLastVisible(column) && {
      icon: 'hide',
      text: texts.hide,
      act: act(() => column.toggleVisibility(false)),
    },
    // Without the tab, this is the only way to columns that are hidden at first.
    !host.tabs.includes('columnsMenuTab') && {
      icon: 'columns',
      text: texts.chooseColumns,
      staysOpen: true,
      act: showColumns,
    },
    { icon: 'reset', text: texts.resetColumns, act: act(model.resetColumns) },
  ];
  return createMenu(items.filter((item) => item !== false));
}

/** The menu of a column, with the tabs that the screen has chosen. */
export function createColumnMenu(host: ColumnMenuHost, column: GridColumn): HTMLElement {
  const { texts, tabs } = host;
  const kinds: Record<Tab, { text: string; draw: () => HTMLElement }> = {
    generalMenuTab: { text: texts.column, draw: () => createGeneralTab(host, column, showColumns) },
    filterMenuTab: { text: texts.filter, draw: () => createFilterList(host, column) },
    columnsMenuTab: { text: texts.columns, draw: () => createColumnList(host) },
  };
  const content = create('div');
  const showColumns = () => {
    show('columnsMenuTab');
    // Not the search field, which would open a phone's keyboard.
    content.querySelector<HTMLElement>('.check input:enabled')?.focus();
  };
  const buttons = tabs.map((tab) =>
    create('button', {
      className: 'tab',
      text: kinds[tab].text,
      attributes: { type: 'button', role: 'tab' },
      onClick: () => show(tab),
    }),
  );
  const show = (tab: Tab) => {
    buttons.forEach((button, index) =>
      button.setAttribute('aria-selected', String(tabs[index] === tab)),
    );
    content.replaceChildren(kinds[tab].draw());
  };
  const [first] = tabs;
  if (first) show(first);

  const strip = create('div', { className: 'tabs', attributes: { role: 'tablist' } }, ...buttons);
  return create('div', { className: 'column-menu' }, tabs.length > 1 && strip, content);
}
