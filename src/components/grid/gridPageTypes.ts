import type { GridColumnState } from '@/store/settings/slice';
import type { ThemeName } from '@/theme/colors';

import type { GridTexts } from './gridTexts';

/** The grids of the app; each has columns of its own, unless its screen names them. */
export type GridPageName =
  | 'symbols-grid'
  | 'symbols-grid-topicPage'
  | 'autosearch-symbols-grid'
  | 'advanced-chart-grid'
  | 'market-activity-grid'
  | 'map-search';

/** A record of the caller's; each column shows the field that it names. */
export type GridRow = Readonly<Record<string, unknown>>;

/** One column, or with `children` a group of columns under one title. */
export type GridColumnDef = {
  headerName: string;
  /** The row's field, and the column's id. Groups have none. */
  field?: string;
  children?: GridColumnDef[];
  /** The columns of the group stay side by side. */
  marryChildren?: boolean;
  hide?: boolean;
  width?: number;
  minWidth?: number;
  /** The title is known to fit, so the width is not increased to be safe. */
  isTight?: boolean;
  /** Share of the room that is left over. */
  flex?: number;
  resizable?: boolean;
  /**
   * The texts of the column name the rows. It stays in sight wherever the table is moved, or its
   * figures could be those of any row. Each table has such a column.
   */
  namesRows?: boolean;
  pinned?: 'left' | 'right' | boolean | null;
  /** The user cannot pin the column. */
  lockPinned?: boolean;
  /** The user cannot move the column. */
  lockPosition?: boolean;
  /** The initial sort order; true is ascending. */
  sort?: 'asc' | 'desc' | boolean | null;
  type?: string;
  cellStyle?: { 'text-align'?: string };
  /** The field whose text, if there is one, stands small under that of the cell. */
  noteField?: string;
  /** The text is small, stands above its note, and is never cut: rows are as high as the longest. */
  hasLongText?: boolean;
  /** Rows are grouped by the column's values. */
  rowGroup?: boolean;
  /** Numbers are shown with exactly so many decimals. */
  decimals?: number;
  [name: string]: unknown;
};

type GridCellValue = string | number | boolean | null;

export type GridColumnFilter = {
  filterType: 'set';
  /** What was ticked. */
  values: GridCellValue[];
  /** What was not. A price may take a value since that is in neither list, and passes then. */
  hidden?: GridCellValue[];
};

/** The filter of each column; null stands for an empty cell. */
export type GridFilterModel = Record<string, GridColumnFilter | null>;

type ToolPanel = { id: string; labelDefault: string; labelKey: string; [name: string]: unknown };

/** The settings that a screen passes to its grid, apart from the rows. */
export type NativeGridParams = {
  /** Hours east of UTC at the times in the rows; the present offset unless given. */
  userUTCOffset?: number;
  /** Their time zone; the present one unless given. */
  userTimeZone?: string;
  /** The tabs of the menu of a column. */
  contextMenuTabs?: readonly ('generalMenuTab' | 'filterMenuTab' | 'columnsMenuTab')[];
  columnDefs?: readonly GridColumnDef[];
  /** The column state holds complete definitions, which replace the grid's own columns. */
  overrideColumnDefs?: boolean;
  /** "hide" takes away the area on which columns are dropped to group the rows. */
  showRowGroupPanel?: string;
  sideBarConfig?: { toolPanels: readonly ToolPanel[]; position?: string };
  /** How many levels of groups are open at first; -1 opens all. */
  groupConfig?: { groupDefaultExpanded?: number; isGroupOpenByDefault?: boolean };
  filterParams?: { buttons?: readonly string[] };
  /** The room below the last row, in pixels, for buttons that float over the grid. */
  endRoom?: number;
  /** What the menu of a symbol's row offers. */
  symbolsMenuItems?: readonly SymbolMenuItem[];
};

export type SymbolMenuItem = 'chart' | 'alert' | 'add' | 'remove';

export type GridInitParams = NativeGridParams & {
  theme: ThemeName;
  /** Hours east of UTC. */
  userUTCOffset: number;
  /** Stands after each time of day, such as "ET". */
  userTimeZone: string;
  initialGridColumnState?: readonly (GridColumnState | GridColumnDef)[] | null;
  initialGridFilterModel?: GridFilterModel | null;
  /** The row with which the grid begins, known as in `updateItems`. */
  firstRow?: string;
};

/** What the app calls in a grid page. */
export type GridPageFunctions = {
  init: (params: GridInitParams) => void;
  setTheme: (theme: ThemeName) => void;
  setData: (rows: readonly GridRow[]) => void;
  /** Replaces the rows from `start` on. To append rows, pass their present number. */
  addItems: (rows: readonly GridRow[], start: number) => void;
  /** Puts rows before all others. One that the page has already stays where it is. */
  prependItems: (rows: readonly GridRow[]) => void;
  /** Replaces fields of rows that the page has, known by `Symbol`, `OrderId` or `id`. */
  updateItems: (rows: readonly GridRow[]) => void;
  /** Gives columns, known by their fields, and their groups the titles of these. */
  setTitles: (columnDefs: readonly GridColumnDef[]) => void;
  setSelectedSymbols: (symbols: readonly string[]) => void;
  setSelectMode: (isOn: boolean) => void;
  showHideDropArea: (isShown: boolean) => void;
};

/** The messages of a grid page to the app. */
export type GridPageMessage =
  | { type: 'onGridReady' | 'onColumnGroupChanged' }
  | { type: 'onShowMessage'; payload: { i18n: string } }
  | { type: 'onGridStateChange'; payload: GridColumnState[] }
  | { type: 'onRowClicked'; event: GridRow }
  | { type: 'onKeyPress'; keyCode: number }
  | { type: 'onSelected'; symbols: string[] }
  | { type: 'onFilterChanged'; payload: GridFilterModel }
  | { type: 'onContextItemPress'; payload: { item: GridRow; type: SymbolMenuItem } }
  | { type: 'onWatchlistGridContextItemPress'; payload: { item: GridRow } }
  /** The user has scrolled until this row is the first in sight; none at the top of the grid. */
  | { type: 'onReadRowChange'; row?: string }
  /** Once each time the user scrolls to the last row; `top` is never 0. */
  | { type: 'onReachedEnd'; top: number };

/** The settings that a page needs before it starts; it reads them from its `window`. */
export type GridPageSettings = {
  name: GridPageName;
  texts: GridTexts;
  /** The language of the texts: "en", "zh". */
  language: string;
  /** The order in which the user's dates name day, month and year: "DMY", "MDY". */
  dateOrder: string;
};
