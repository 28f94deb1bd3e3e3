/*
 * Joins the parts of a grid page: presses, keys and drags change the model, redraw the view and
 * post messages, while the returned functions let the app change rows, titles and selection. The
 * user's column changes end in changeColumns, which redraws and then reports the state; new rows
 * pass through changeRows, which tries to keep the reader's place. A full drawing measures the
 * scroller, computes the layout from its width and hands over the rows; the scroller calls back to
 * draw header and body. The closures share rows and layout, so both must be current when a press
 * or scroll is handled.
 */
import type {
  GridInitParams,
  GridPageFunctions,
  GridPageMessage,
  GridPageSettings,
  GridRow,
} from '@/components/grid/gridPageTypes';

import { createBody } from './body';
import { createCellWriter } from './cells';
import { createColumnMenu } from './columnMenu';
import { hasSymbols } from './columns';
import { create } from './dom';
import { createDropArea } from './dropArea';
import { createHeader } from './header';
import { enableHeaderDrag } from './headerDrag';
import { enableKeys, getPosition } from './keys';
import { computeLayout, type Layout } from './layout';
import type { ListHost } from './lists';
import { createModel, getDef, getTitle, type GridModelRow } from './model';
import { openPopup } from './popup';
import { createRowMenu, getMenuItems, getRowName } from './rowMenu';
import { createScroller } from './scroller';
import { createSideBar } from './sideBar';
import { hold } from './slots';
import { toRows } from './values';

/** Draws a grid into the page and answers the app's calls. */
export function createGrid(
  settings: GridPageSettings,
  params: GridInitParams,
  post: (message: GridPageMessage) => void,
): Omit<GridPageFunctions, 'init' | 'setTheme'> {
  const { texts } = settings;
  const hasMenu = hasSymbols(settings);
  const canGroup = params.showRowGroupPanel !== 'hide';
  // An empty list is kept, because ?? replaces just null and undefined; the header then gets no
  // menu buttons.
  const tabs = params.contextMenuTabs ?? ['generalMenuTab'];
  const model = createModel(settings, params);
  const { table } = model;

  let rows: readonly GridModelRow[] = [];
  // Unset until the first drawAll below; drawRows, changeRows and the scroll callback rely on that
  // call having run.
  let layout: Layout;
  let hasData = false;
  let isSelecting = false;
  let isDropAreaWanted = true;
  let isDragging = false;
  let selected = new Set<unknown>();
  /** The first visible row, unless the grid is at its top. */
  let { firstRow: readRow } = params;
  // Starts as the initial state, so a redraw that leaves the columns as they were posts nothing to
  // the app.
  let reportedState = JSON.stringify(model.getColumnState());

  // ---- Parts

  const cells = createCellWriter(model, texts, params);
  const listHost: ListHost = {
    model,
    texts,
    getText: cells.getText,
    hasReset: params.filterParams?.buttons?.includes('reset') ?? true,
    onFilter: () => {
      drawRows();
      post({ type: 'onFilterChanged', payload: model.getFilterModel() });
    },
    onColumns: changeColumns,
    onKey: (keyCode) => post({ type: 'onKeyPress', keyCode }),
  };
  const sideBar = createSideBar(listHost, params.sideBarConfig?.toolPanels ?? []);
  const dropArea = createDropArea(model, texts, changeColumns);
  const empty = create('p', { className: 'empty', text: texts.noRows });

  const header = createHeader({
    model,
    texts,
    hasColumnMenu: tabs.length > 0,
    toggleSort: (column) => {
      column.toggleSorting();
      changeColumns();
    },
    openMenu: (column, anchor) => {
      // An open panel would not show the menu's changes.
      sideBar.close();
      const menu = createColumnMenu({ ...listHost, tabs, canGroup }, column);
      openPopup(anchor, menu, getTitle(column));
    },
  });
  const body = createBody({
    texts,
    cells,
    hasMenu,
    lacksMenu: (row) => getMenuItems(row.original, params.symbolsMenuItems).length === 0,
    getKey: model.getKey,
    // Outside select mode the answer is undefined rather than false, which keeps "no tick" apart
    // from "not ticked".
    isTicked: (row) => (isSelecting ? selected.has(row.original.Symbol) : undefined),
  });
  const scroller = createScroller({
    draw: (scene, isChanged) => {
      header.draw(scene, isChanged);
      body.draw(scene, isChanged);
    },
    onScroll: () => {
      // Rounds to the row whose top is nearest: with rows 40 high, a top of 50 gives row 1 and a
      // top of 60 gives row 2.
      const first = rows[Math.round(scroller.viewport.top / layout.rowHeight)];
      const key = first && first !== rows[0] ? model.getKey(first) : undefined;
      // A row without an id cannot be found again.
      const row = key === undefined || typeof key === 'object' ? undefined : String(key);
      // Scrolling within the same row posts nothing; a return to the top posts undefined.
      if (row !== readRow) post({ type: 'onReadRowChange', row });
      readRow = row;
    },
    onReachedEnd: (top) => post({ type: 'onReachedEnd', top }),
  });
  scroller.element.style.paddingBottom = `${params.endRoom ?? 0}px`;

  // ---- Drawing

  const drawDropArea = () => dropArea.draw(canGroup && isDropAreaWanted, isDragging);

  // Reads the rows from the table again, so it must follow a change to the model. The shift is the
  // number of rows by which the row to be kept has moved.
  function drawRows(shift = 0) {
    rows = table.getRowModel().rows;
    // The text for an empty grid waits for the first data, so it does not show while the app is
    // still loading.
    empty.hidden = !hasData || rows.length > 0;
    scroller.show(layout, rows, shift);
  }

  function placeColumns() {
    const buttons = { hasTicks: isSelecting, hasMenu: hasMenu && !isSelecting };
    layout = computeLayout(model, scroller.viewport.width, buttons);
  }

  // The order matters: the drop area is settled before the scroller is measured, the layout needs
  // the measured width, and the rows need the layout.
  function drawAll() {
    drawDropArea();
    scroller.measure();
    placeColumns();
    drawRows();
  }

  /** Shows the user's changes to the columns and sends them to the app, which saves them. */
  function changeColumns() {
    drawAll();
    const payload = model.getColumnState();
    const state = JSON.stringify(payload);
    if (state !== reportedState) post({ type: 'onGridStateChange', payload });
    reportedState = state;
  }

  /** Changes the rows while keeping those in view that a reader who has scrolled is looking at. */
  function changeRows(change: () => void) {
    // The count, the first visible index and the two keys must be taken before the change, since
    // they describe what the reader sees now.
    const count = model.getRowCount();
    const first = Math.floor(scroller.viewport.top / layout.rowHeight);
    const getKey = (row?: GridModelRow) => row && model.getKey(row);
    const [key, nextKey] = [getKey(rows[first]), getKey(rows[first + 1])];

    change();
    hasData = true;
    const isOtherCount = model.getRowCount() !== count;
    // measureAmounts stands first so that it runs even when the count has changed; with the
    // operands swapped, || would skip it.
    if (model.measureAmounts() || isOtherCount) placeColumns();
    if (isOtherCount) scroller.forgetEnd();

    const changed = table.getRowModel().rows;
    // With no rows before, there is no place to keep, so the view goes to the row in readRow. If
    // that row is not found, the -1 becomes 0 and the grid starts at its top.
    if (count === 0) {
      const first = changed.findIndex((row) => String(getKey(row)) === readRow);
      drawRows(Math.max(first, 0));
      return;
    }
    // A reader at the very top stays there, so rows that arrive above come into view.
    const hasPlace = scroller.viewport.top > 0 && key !== undefined;
    const place = hasPlace ? changed.findIndex((row) => getKey(row) === key) : -1;
    // If only the first visible row moved, for example due to a new price, the view stays. Further rows
    // of a sorted table come between all others.
    const isWithNext = getKey(changed[place + 1]) === nextKey || model.getRowCount() > count;
    // Take rows A, B, C, D with B first in view. Two rows put before A move B from 1 to 3, so the
    // shift is 2. If a new price sorts B to the end instead, C no longer follows it and the count
    // is the same, so the shift is 0.
    drawRows(place >= 0 && isWithNext ? place - first : 0);
  }

  // ---- Presses

  function openRowMenu(item: GridRow, anchor: HTMLElement) {
    if (params.overrideColumnDefs) {
      post({ type: 'onWatchlistGridContextItemPress', payload: { item } });
      return;
    }
    const items = getMenuItems(item, params.symbolsMenuItems);
    const menu = createRowMenu(texts, item, items, (type) =>
      post({ type: 'onContextItemPress', payload: { item, type } }),
    );
    openPopup(anchor, menu, `${texts.rowOptions} ${getRowName(item)}`);
  }

  function toggleSelected({ Symbol: symbol }: GridRow) {
    if (typeof symbol !== 'string') return;
    // Set.delete returns false when the symbol was not in the set, and just then it is added.
    if (!selected.delete(symbol)) selected.add(symbol);
    drawRows();
    post({ type: 'onSelected', symbols: [...selected].map(String) });
  }

  // Starts as an empty function so the first press needs no check; later presses end the previous
  // hold before beginning their own.
  let letGo = () => {};
  body.element.addEventListener('pointerdown', ({ target }) => {
    letGo();
    if (target instanceof Element) letGo = hold(target);
  });
  body.element.addEventListener('click', ({ target }) => {
    if (!(target instanceof Element)) return;
    // A place without a row index gives -2 and so no row, which makes the click do nothing.
    const row = rows[getPosition(target).row];
    if (!row) return;
    const menuButton = target.closest<HTMLElement>('.row-menu');
    // The order of the cases decides: a group row opens or closes even in select mode, and a menu
    // button wins over selecting or opening its row.
    if (row.getIsGrouped()) {
      model.toggleGroup(row);
      drawRows();
      post({ type: 'onColumnGroupChanged' });
    } else if (menuButton) openRowMenu(row.original, menuButton);
    else if (isSelecting) toggleSelected(row.original);
    else post({ type: 'onRowClicked', event: row.original });
  });

  enableKeys({
    scroller,
    // Read anew at each key press, since rows and layout are replaced. A page is two rows less
    // than fit, but at least one: a height of 400 with rows of 40 gives 8.
    getCounts: () => ({
      rows: rows.length,
      columns: layout.boxes.length,
      page: Math.max(1, Math.floor(scroller.viewport.height / layout.rowHeight) - 2),
    }),
    getElement: ({ row, column }) =>
      row < 0 ? header.getElement(column) : body.getElement(row, column),
  });
  enableHeaderDrag({
    header: header.element,
    scroller: scroller.element,
    // Asked both for the column being picked up and for the one it is dropped on, so a locked
    // column can neither move nor be a target.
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
    onGroup: (id) => {
      // A column already grouped keeps its position; a new one becomes the innermost group.
      table.setGrouping((ids) => (ids.includes(id) ? ids : [...ids, id]));
      changeColumns();
    },
    // Runs at each pointer move and so just redraws; the state goes to the app once, through
    // onResized, when the edge is let go.
    onResize: (id, width) => {
      model.setOwnWidth(id, width);
      drawAll();
    },
    onResized: changeColumns,
  });

  // ---- Page

  scroller.element.append(header.element, body.element);
  scroller.element.setAttribute('aria-label', texts.title);
  const main = create('div', { className: 'main' }, scroller.element, dropArea.element, empty);
  document.body.replaceChildren(main, sideBar.element);
  // The elements must be in the document by now, because a detached scroller has no size to
  // measure.
  drawAll();
  new ResizeObserver(() => {
    const { clientWidth, clientHeight } = scroller.element;
    const { width, height } = scroller.viewport;
    // Skips the redraw when the size equals the one last measured, as with the observer's first
    // call after a drawing.
    if (clientWidth !== width || clientHeight !== height) drawAll();
  }).observe(scroller.element);

  return {
    setData: (next) => changeRows(() => model.setRows(toRows(next))),
    addItems: (next, start) => changeRows(() => model.addRows(toRows(next), start)),
    prependItems(next) {
      // Ignored until setData or addItems has brought the first rows.
      if (hasData) changeRows(() => model.prependRows(toRows(next)));
    },
    updateItems(next) {
      if (hasData) changeRows(() => model.updateRows(toRows(next)));
    },
    setTitles(columnDefs) {
      model.setTitles(columnDefs);
      drawAll();
    },
    setSelectedSymbols(symbols) {
      // Copies the symbols, so later presses do not alter the app's list, and posts nothing back.
      selected = new Set(symbols);
      drawRows();
    },
    setSelectMode(isOn) {
      isSelecting = isOn;
      scroller.element.setAttribute('aria-multiselectable', String(isOn));
      // Needs the full drawing, since ticks take the place of the menu buttons and the layout
      // changes.
      drawAll();
    },
    showHideDropArea(isShown) {
      isDropAreaWanted = isShown;
      drawDropArea();
    },
  };
}
