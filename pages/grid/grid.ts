import type {
  GridInitParams,
  GridPageFunctions,
  GridPageMessage,
  GridPageSettings,
  GridRow,
  SymbolMenuItem,
} from '@/components/grid/gridPageTypes';

import { createBody, ROW_HEIGHT, type Viewport } from './body';
import { createColumnMenu } from './columnMenu';
import { hasSymbols } from './columns';
import { create, createIconButton } from './dom';
import { createHeader } from './header';
import { enableHeaderDrag } from './headerDrag';
import { type ColumnBox, computeLayout, type Layout } from './layout';
import type { ListHost } from './lists';
import { createModel, getDef, type GridColumn, type GridModelRow } from './model';
import { createMenu, openPopup } from './popup';
import { createSideBar } from './sideBar';
import { getCellText, getDirection, getFilterKey, getLocalTime } from './values';

const changeFields = ['DeltaPrice', 'DeltaPercent'];
const ownMenuItems: readonly SymbolMenuItem[] = ['remove', 'alert', 'add'];

/** Draws a grid into the page and answers the app's calls. */
export function createGrid(
  settings: GridPageSettings,
  params: GridInitParams,
  post: (message: GridPageMessage) => void,
): Omit<GridPageFunctions, 'init'> {
  const { texts } = settings;
  const isSymbolGrid = hasSymbols(settings);
  const model = createModel(settings, params);
  const { table } = model;

  let rows: readonly GridModelRow[] = [];
  let layout: Layout;
  let hasData = false;
  let isSelecting = false;
  let isDropAreaWanted = true;
  let isDragging = false;
  let isEndReported = false;
  const selected = new Set<unknown>();

  const scroller = create('div', { className: 'scroller', attributes: { tabindex: -1 } });
  const dropArea = create('div', { className: 'drop-area', attributes: { hidden: true } });
  const empty = create('p', { className: 'empty', text: texts.noRows });

  // ---- Cells

  function fillCell(cell: HTMLElement, row: GridModelRow, { column }: ColumnBox) {
    const def = getDef(column);
    const value = row.original[column.id];
    const text =
      def.type === 'time' ? getLocalTime(value, params.userUTCOffset) : getCellText(value, def);
    const isRight = def.type === 'rightAligned' || typeof value === 'number';
    const isLeft = def.cellStyle?.['text-align'] === 'left';
    const direction = changeFields.includes(column.id) ? getDirection(value) : 0;
    const isAlerted = column.id === 'Symbol' && row.original.IsAlerted === true;

    let className = 'cell';
    if (isRight && !isLeft) className += ' right';
    if (direction !== 0) className += direction > 0 ? ' rise' : ' fall';
    if (isAlerted) className += ' alerted';
    if (column.id === 'OrderType') className += value === 'Bid' ? ' bid' : ' offer';
    if (cell.className !== className) cell.className = className;
    const span = cell.firstElementChild;
    if (span && span.textContent !== text) span.textContent = text;
  }

  function fillGroup(line: HTMLElement, row: GridModelRow) {
    const column = row.groupingColumnId ? table.getColumn(row.groupingColumnId) : undefined;
    const value = row.getLeafRows()[0]?.original[row.groupingColumnId ?? ''];
    const text = column && getFilterKey(value) !== null ? getCellText(value, getDef(column)) : '';
    line.style.paddingLeft = `${8 + row.depth * 20}px`;
    line.replaceChildren(
      create('i', { className: `icon icon-${row.getIsExpanded() ? 'open' : 'closed'}` }),
      create('b', { text: text || texts.blanks }),
      create('span', { text: String(row.getLeafRows().length) }),
    );
  }

  const body = createBody({
    getLayout: () => layout,
    getRows: () => rows,
    fillCell,
    fillGroup,
    isTicked: (row) => selected.has(row.original.Symbol),
    menuLabel: isSymbolGrid ? texts.rowOptions : null,
  });

  // ---- Columns

  const listHost: ListHost = {
    model,
    texts,
    hasReset: params.filterParams?.buttons?.includes('reset') ?? true,
    onFilter: () => {
      redraw();
      post({ type: 'onFilterChanged', payload: model.getFilterModel() });
    },
    onColumns: () => changeColumns(),
    onKey: (keyCode) => post({ type: 'onKeyPress', keyCode }),
  };
  const tabs = params.contextMenuTabs ?? ['generalMenuTab'];
  const canGroup = params.showRowGroupPanel !== 'hide';

  const header = createHeader({
    texts,
    hasColumnMenu: tabs.length > 0,
    toggleSort: (column) => {
      column.toggleSorting();
      changeColumns();
    },
    openMenu: (column, anchor) =>
      openPopup(
        anchor,
        createColumnMenu(
          {
            ...listHost,
            tabs,
            canGroup,
            onReset: () => {
              model.resetColumns();
              changeColumns();
            },
          },
          column,
        ),
        getDef(column).headerName,
      ),
  });

  /** Shows what the user did to the columns and lets the app keep it. */
  function changeColumns() {
    redraw();
    post({ type: 'onGridStateChange', payload: model.getColumnState() });
  }

  const toggleGrouping = (column: GridColumn | undefined) => {
    column?.toggleGrouping();
    changeColumns();
  };

  function drawDropArea() {
    const grouped = table.atoms.grouping.get().flatMap((id) => table.getColumn(id) ?? []);
    dropArea.hidden = !canGroup || !isDropAreaWanted || (grouped.length === 0 && !isDragging);
    dropArea.replaceChildren(
      ...(grouped.length === 0 ? [create('span', { text: texts.dropHere })] : []),
      ...grouped.map((column) =>
        create(
          'span',
          { className: 'chip', text: getDef(column).headerName },
          createIconButton('clear', texts.ungroup, () => toggleGrouping(column)),
        ),
      ),
    );
  }

  // ---- Drawing

  // Where the grid is scrolled to. Sizes are read when they change: asking for them while it moves
  // would have the browser lay everything out once more.
  const viewport: Viewport = { top: 0, left: 0, width: 0, height: 0 };

  function redraw() {
    viewport.width = scroller.clientWidth;
    viewport.height = scroller.clientHeight;
    rows = table.getRowModel().rows;
    layout = computeLayout(model, viewport.width, {
      hasTicks: isSelecting,
      hasMenu: isSymbolGrid && !isSelecting,
    });
    header.draw(layout, isSelecting);
    body.draw();
    scroller.setAttribute('aria-rowcount', String(rows.length + 1));
    empty.hidden = !hasData || rows.length > 0;
    drawDropArea();
    body.update(viewport, true);
    isEndReported = false;
    follow();
  }

  /** Marks the sides on which columns go on, and tells once that the last row has come into view. */
  function follow() {
    const { top, left, width, height } = viewport;
    scroller.classList.toggle('is-moved', left > 0);
    scroller.classList.toggle('has-more', left + width < layout.totalWidth - 1);

    const bottom = header.getHeight() + rows.length * ROW_HEIGHT;
    const isAtEnd = hasData && height > 0 && top + height >= bottom - 1;
    if (isAtEnd && !isEndReported) post({ type: 'onReachedEnd', top: Math.round(top) });
    isEndReported = isAtEnd;
  }

  scroller.addEventListener(
    'scroll',
    () => {
      viewport.top = scroller.scrollTop;
      viewport.left = scroller.scrollLeft;
      body.update(viewport);
      follow();
    },
    { passive: true },
  );

  // ---- Rows

  function openRowMenu(row: GridRow, anchor: HTMLElement) {
    if (params.overrideColumnDefs) {
      post({ type: 'onWatchlistGridContextItemPress', payload: { item: row } });
      return;
    }
    const labels: Record<SymbolMenuItem, { icon: string; text: string }> = {
      chart: { icon: 'chart', text: texts.addToChart },
      alert: { icon: 'alert', text: row.IsAlerted ? texts.removeAlert : texts.createAlert },
      add: { icon: 'plus', text: texts.addToWatchlist },
      remove: { icon: 'trash', text: texts.removeFromWatchlist },
    };
    const items = params.symbolsMenuItems ?? ownMenuItems;
    const menu = createMenu(
      items.map((type) => ({
        ...labels[type],
        act: () => post({ type: 'onContextItemPress', payload: { item: row, type } }),
      })),
    );
    openPopup(anchor, menu, texts.rowOptions);
  }

  function toggleSelected({ Symbol: symbol }: GridRow) {
    if (!selected.delete(symbol)) selected.add(symbol);
    body.update(viewport, true);
    post({ type: 'onSelected', symbols: [...selected].map(String) });
  }

  body.element.addEventListener('click', ({ target }) => {
    if (!(target instanceof Element)) return;
    const element = target.closest<HTMLElement>('.row');
    const row = rows[Number(element?.dataset.index)];
    if (!row) return;
    if (row.getIsGrouped()) {
      row.toggleExpanded();
      redraw();
      post({ type: 'onColumnGroupChanged' });
      return;
    }
    const menuButton = target.closest<HTMLElement>('.row-menu');
    if (menuButton) openRowMenu(row.original, menuButton);
    else if (isSelecting) toggleSelected(row.original);
    else post({ type: 'onRowClicked', event: row.original });
  });
  body.element.addEventListener('keydown', (event) => {
    const isRow = event.target instanceof HTMLElement && event.target.matches('.row');
    if (isRow && event.key === 'Enter') event.target.click();
  });

  // ---- Page

  scroller.append(header.element, body.element);
  scroller.setAttribute('role', 'grid');
  const main = create('div', { className: 'main' }, scroller, dropArea, empty);
  const { toolPanels = [] } = params.sideBarConfig ?? {};
  document.body.replaceChildren(
    main,
    ...(toolPanels.length > 0 ? [createSideBar(listHost, toolPanels)] : []),
  );
  enableHeaderDrag({
    header: header.element,
    scroller,
    canMove: (id) => {
      const column = table.getColumn(id);
      return Boolean(column && !getDef(column).lockPosition);
    },
    onMove: (id, targetId, isAfter) => {
      model.moveColumn(id, targetId, isAfter);
      changeColumns();
    },
    onDragging: (isOn) => {
      isDragging = isOn;
      drawDropArea();
    },
    onGroup: (id) => toggleGrouping(table.getColumn(id)),
    onResize: (id, width) => {
      model.setOwnWidth(id, Math.max(width, 56));
      redraw();
    },
    onResized: () => changeColumns(),
  });
  redraw();
  new ResizeObserver(redraw).observe(scroller);

  return {
    setData(next) {
      hasData = true;
      model.setRows(next);
      redraw();
    },
    addItems(next, start) {
      hasData = true;
      model.addRows(next, start);
      redraw();
    },
    updateItems(next) {
      model.updateRows(next);
      redraw();
    },
    setSelectedSymbols(symbols) {
      selected.clear();
      for (const symbol of symbols) selected.add(symbol);
      body.update(viewport, true);
    },
    setSelectMode(isOn) {
      isSelecting = isOn;
      document.body.classList.toggle('is-selecting', isOn);
      redraw();
    },
    showHideDropArea(isShown) {
      isDropAreaWanted = isShown;
      drawDropArea();
    },
  };
}
