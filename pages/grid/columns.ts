import type {
  GridColumnDef,
  GridInitParams,
  GridPageName,
  GridPageSettings,
} from '@/components/grid/gridPageTypes';
import type { GridTexts } from '@/components/grid/gridTexts';
import type { GridColumnState } from '@/store/settings/slice';

import { toRows } from './values';

/** Id of the column of buttons that open a row's menu. */
export const MENU_COLUMN = 'context_menu';

const amount = { type: 'rightAligned' };
const hidden = { hide: true };

const getSymbolColumns = (texts: GridTexts): GridColumnDef[] => [
  { headerName: texts.name, field: 'Description', width: 240, flex: 3, namesRows: true },
  { headerName: texts.price, field: 'Price', width: 96, flex: 1, ...amount },
  { headerName: texts.change, field: 'DeltaPrice', width: 84, flex: 1, ...amount },
  { headerName: texts.changePercent, field: 'DeltaPercent', width: 84, decimals: 2, ...amount },
  { headerName: texts.symbol, field: 'Symbol', width: 110, flex: 1 },
  { headerName: texts.unit, field: 'UOM', width: 80, flex: 1 },
  { headerName: texts.currency, field: 'Currency', width: 90, flex: 1 },
  { headerName: texts.assessedDate, field: 'AssessmentDate', width: 130, flex: 1 },
  { headerName: texts.high, field: 'High', width: 100, flex: 1, ...amount, ...hidden },
  { headerName: texts.low, field: 'Low', width: 100, flex: 1, ...amount, ...hidden },
  { headerName: texts.commodity, field: 'Commodity', width: 140, flex: 1, ...hidden },
  { headerName: texts.geography, field: 'Geography', width: 140, flex: 1, ...hidden },
  { headerName: texts.frequency, field: 'Assessment_Frequency', width: 110, flex: 1, ...hidden },
  { headerName: texts.publishedDate, field: 'PublishedDate', width: 200, flex: 1, ...hidden },
];

/** Prices that are suggested while one is typed come without their figures. */
const suggested = new Set(['Description', 'Symbol', 'UOM', 'Currency']);
const getSuggestionColumns = (texts: GridTexts) =>
  getSymbolColumns(texts).filter(({ field = '' }) => suggested.has(field));

const getOrderColumns = (texts: GridTexts): GridColumnDef[] => [
  { headerName: texts.strip, field: 'Strip', width: 130, flex: 1, namesRows: true },
  { headerName: texts.time, field: 'UpdateTime', width: 120, flex: 1, type: 'time' },
  { headerName: texts.orderType, field: 'OrderType', width: 90, flex: 1 },
  { headerName: texts.price, field: 'PriceFormatted', width: 100, flex: 1, ...amount },
  { headerName: texts.quantity, field: 'OrderQuantity', width: 100, flex: 1, ...amount },
  { headerName: texts.marketMaker, field: 'MarketMaker', width: 200, flex: 2 },
  { headerName: texts.buyer, field: 'Buyer', width: 180, flex: 2 },
  { headerName: texts.seller, field: 'Seller', width: 180, flex: 2 },
];

type OwnColumns = Partial<Record<GridPageName, (texts: GridTexts) => GridColumnDef[]>>;

const symbolColumns: OwnColumns = {
  'symbols-grid': getSymbolColumns,
  'symbols-grid-topicPage': getSymbolColumns,
  'autosearch-symbols-grid': getSuggestionColumns,
};
const ownColumns: OwnColumns = { ...symbolColumns, 'market-activity-grid': getOrderColumns };

/** Grids whose rows are price symbols, with a menu for each of them. */
export const hasSymbols = ({ name }: GridPageSettings) => name in symbolColumns;

type ColumnParams = Pick<
  GridInitParams,
  'columnDefs' | 'overrideColumnDefs' | 'initialGridColumnState'
>;

type Entry = GridColumnState | GridColumnDef;

const isDefinition = (entry: Entry): entry is GridColumnDef => typeof entry.headerName === 'string';
const isState = (entry: Entry): entry is GridColumnState => typeof entry.colId === 'string';

/** The columns of a grid as defined, and the changes that the user has saved. */
export function getColumns(
  { name, texts }: GridPageSettings,
  { columnDefs, overrideColumnDefs, initialGridColumnState }: ColumnParams,
): { defs: readonly GridColumnDef[]; saved: GridColumnState[] } {
  const entries = toRows(initialGridColumnState);
  if (overrideColumnDefs) return { defs: entries.filter(isDefinition), saved: [] };

  const own = columnDefs ?? ownColumns[name]?.(texts) ?? [];
  const saved = entries.filter(isState);
  if (!saved.some(({ title }) => title)) return { defs: own, saved };

  // If the saved columns have titles, they are the complete list, including columns that are hidden
  // at first.
  const defs = saved.flatMap(({ colId, title, hide }) => {
    const def = own.find(({ field }) => field === colId);
    const headerName = title || def?.headerName;
    return headerName ? [{ ...def, field: colId, headerName, hide }] : [];
  });
  return { defs, saved };
}
