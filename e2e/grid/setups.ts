import type { GridSetup } from './openGrid';

const count = <Item>(length: number, create: (index: number) => Item) =>
  Array.from({ length }, (_, index) => create(index));

const products = ['Dated Brent', 'Gasoil 0.1% FOB ARA Barge', 'Naphtha CIF NWE', 'Jet FOB Med'];

export const getSymbols = (length: number) =>
  count(length, (index) => ({
    Symbol: `PC${String(index).padStart(5, '0')}`,
    Description: `${products[index % 4]} M${index + 1}`,
    Price: (64.1 + ((index * 37) % 900)).toFixed(3),
    DeltaPrice: (((index * 7) % 11) / 4 - 1).toFixed(2),
    DeltaPercent: ((index * 7) % 11) / 7 - 4 / 7,
    UOM: index % 4 === 0 ? 'BBL' : 'MT',
    Currency: index % 3 === 0 ? 'EUR' : 'USD',
    AssessmentDate: `3/${(index % 28) + 1}/2025`,
    IsAlerted: index === 2,
  }));

export const getSymbolGrid = (length: number): GridSetup => ({
  name: 'symbols-grid',
  rows: getSymbols(length),
});

const panels: Partial<GridSetup> = {
  showRowGroupPanel: 'hide',
  sideBarConfig: {
    position: 'right',
    toolPanels: [
      { id: 'filters', labelDefault: 'All Filters', labelKey: 'filters' },
      { id: 'columns', labelDefault: 'Columns', labelKey: 'columns' },
    ],
  },
};

/** One column for each day. */
export function getWideGrid(columns: number, rows = 40): GridSetup {
  const days = count(columns - 1, (day) =>
    new Date(Date.UTC(2020, 0, day + 1)).toUTCString().slice(5, 16),
  );
  return {
    name: 'map-search',
    ...panels,
    columnDefs: ['Series', ...days].map((field) => ({ field, headerName: field })),
    rows: count(rows, (row) => ({
      Series: `Series ${row}`,
      ...Object.fromEntries(days.map((day, index) => [day, row * 10 + index / 4])),
    })),
  };
}

export function getHistoryGrid(): GridSetup {
  const series = ['PCA100- Dated Brent', 'PGA200- Gasoil 0.1% FOB ARA Barge'];
  const parts = ['CLOSE', 'HIGH', 'LOW'];
  const fields = series.flatMap((name) => parts.map((part) => `${name} ${part}`));
  return {
    name: 'advanced-chart-grid',
    ...panels,
    contextMenuTabs: ['generalMenuTab', 'filterMenuTab', 'columnsMenuTab'],
    columnDefs: [
      { field: 'Timestamp', headerName: 'ASSESSMENT DATE', pinned: 'left', sort: 'desc' },
      ...series.map((name) => ({
        headerName: name,
        marryChildren: true,
        children: parts.map((part) => ({
          field: `${name} ${part}`,
          headerName: part,
          width: 100,
          decimals: 3,
        })),
      })),
    ],
    rows: count(28, (day) => ({
      Timestamp: `2/${day + 1}/2025`,
      ...Object.fromEntries(fields.map((field, index) => [field, 70 + day / 3 + index * 20])),
    })),
  };
}

export const getGroupedGrid = (): GridSetup => ({
  name: 'map-search',
  columnDefs: [
    { field: 'Currency', headerName: 'Currency', rowGroup: true },
    { field: 'UOM', headerName: 'Unit', rowGroup: true },
    { field: 'Description', headerName: 'Name', width: 220 },
    { field: 'Price', headerName: 'Price', pinned: 'right' },
  ],
  rows: getSymbols(12),
});

/** Series whose names only differ at their end, with a figure for each month. */
export function getSeriesGrid(): GridSetup {
  const months = count(9, (month) => `01 ${month + 1}. 2025`);
  const regions = ['Europe', 'Asia Pacific', 'Africa', 'the Indian Subcontinent'];
  return {
    name: 'map-search',
    columnDefs: [
      {
        field: 'name',
        headerName: 'Name',
        namesRows: true,
        width: 240,
        flex: 0,
        noteField: 'unit',
        hasLongText: true,
      },
      ...months.map((field) => ({ field, headerName: field })),
    ],
    rows: regions.map((region, row) => ({
      name: `Crude oil exports, North America to ${region}, monthly`,
      unit: 'kb/d',
      ...Object.fromEntries(months.map((month, index) => [month, 11_476.8 + row * 10 + index])),
    })),
  };
}
