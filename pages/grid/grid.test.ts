import type {
  GridInitParams,
  GridPageMessage,
  GridPageName,
} from '@/components/grid/gridPageTypes';
import { getGridTexts } from '@/components/grid/gridTexts';
import { gridPage } from '@/testing/gridPage';

import { createGrid } from './grid';

const symbols = [
  { Symbol: 'PCAAS00', Description: 'Dated Brent', Price: '70.10', DeltaPrice: '-0.5' },
  { Symbol: 'PGABM00', Description: 'Gasoil', Price: '101.250', DeltaPrice: '1.25' },
  { Symbol: 'PAAAL00', Description: 'Naphtha', Price: '9.5', DeltaPrice: '' },
  { Symbol: 'AAVSV00', Description: 'LNG', Price: 'NA', DeltaPrice: '0' },
];

let messages: GridPageMessage[];

function open(params: Partial<GridInitParams> = {}, name: GridPageName = 'symbols-grid') {
  messages = [];
  const grid = createGrid(
    { name, texts: getGridTexts(), language: 'en', dateOrder: 'MDY' },
    { theme: 'light', userUTCOffset: 0, userTimeZone: 'UTC', ...params },
    (message) => messages.push(message),
  );
  grid.setData(symbols);
  return grid;
}

const getRow = (index: number) =>
  document.querySelector<HTMLElement>(`.row[aria-rowindex="${index + 2}"]`);
/** The texts of one column from top to bottom; group rows have none. */
const getCells = (column: number) => {
  const rowCount = Number(document.querySelector('.scroller')?.getAttribute('aria-rowcount')) - 1;
  return Array.from({ length: rowCount }, (_, index) => {
    const cell = `:not(.is-group) > * > [aria-colindex="${column + 1}"]`;
    return getRow(index)?.querySelector(cell)?.textContent;
  });
};
const press = (selector: string, index = 0) =>
  document.querySelectorAll<HTMLElement>(selector)[index]?.click();
const choose = (column: number, item: string) => {
  press('.header .icon-more', column);
  const items = [...document.querySelectorAll<HTMLElement>('.menu-item')];
  items.find(({ textContent }) => textContent === item)?.click();
};
const getState = () =>
  messages.findLast((message) => message.type === 'onGridStateChange')?.payload ?? [];
const getHeaders = () =>
  [...document.querySelectorAll('.header-label')].map(({ textContent }) => textContent);
const getLast = (type: GridPageMessage['type']) =>
  messages.findLast((message) => message.type === type);

test('a press on a title sorts by value, turns the order, and ends it; no value is always last', () => {
  open();
  const orders = [0, 1, 2].map(() => {
    press('.header-label', 1);
    return getCells(1);
  });
  expect(orders).toEqual([
    ['9.5', '70.10', '101.250', 'NA'],
    ['101.250', '70.10', '9.5', 'NA'],
    ['70.10', '101.250', '9.5', 'NA'],
  ]);
  expect(getLast('onGridStateChange')).toMatchObject({
    payload: expect.arrayContaining([{ colId: 'context_menu', hide: false }]),
  });
});

test('opens as it was left', () => {
  const initialGridColumnState = [
    { colId: 'Price', hide: false, sort: 'desc' },
    { colId: 'Description', hide: false, pinned: null },
    { colId: 'gone', hide: false },
    ...['Symbol', 'DeltaPrice', 'DeltaPercent', 'UOM', 'Currency', 'AssessmentDate'].map(
      (colId) => ({
        colId,
        hide: true,
      }),
    ),
  ];
  const initialGridFilterModel = {
    Price: { filterType: 'set' as const, values: ['9.5', '70.10'] },
  };
  open({ initialGridColumnState, initialGridFilterModel });
  expect(getHeaders()).toEqual(['Price', 'Name']);
  expect(getCells(1)).toEqual(['Dated Brent', 'Naphtha']);
});

test('suggested prices have no columns for figures, also if such a one was saved', () => {
  const initialGridColumnState = [{ colId: 'Price', hide: false, sort: 'desc' as const }];
  open({ initialGridColumnState }, 'autosearch-symbols-grid');
  expect(getHeaders()).toEqual(['Name', 'Symbol', 'UOM', 'Currency']);
  expect(getCells(1)).toEqual(symbols.map((row) => row.Symbol));
  expect(document.querySelectorAll('.row-menu')).toHaveLength(symbols.length);
});

test('keeps restored widths, and resets to its own columns rather than to the restored ones', () => {
  open();
  const own = getHeaders();
  choose(1, 'Hide Column');
  open({ initialGridColumnState: getState().map((state) => ({ ...state, width: 130 })) });
  choose(0, 'Unpin Column');
  expect(getHeaders()).not.toContain('Price');
  expect(getState()[0]).toMatchObject({ colId: 'Description', pinned: null, width: 130 });
  choose(0, 'Reset Columns');
  expect(getHeaders()).toEqual(own);
  expect(getState()[0]).not.toHaveProperty('width');
});

test('a column of amounts grows with the longest, also when that arrives later', () => {
  const columnDefs = [
    {
      headerName: 'Price',
      field: 'Price',
      width: 60,
      flex: 0,
      type: 'rightAligned',
      isTight: true,
    },
    { headerName: 'Name', field: 'Description' },
  ];
  const grid = open({ columnDefs }, 'map-search');
  const readWidth = () =>
    Number.parseFloat(document.querySelector<HTMLElement>('.header-cell')?.style.width ?? '');
  const before = readWidth();
  grid.setData([...symbols, { Symbol: 'MMNI', Description: 'Nickel', Price: '-15229.000' }]);
  expect(readWidth()).toBeGreaterThan(before);
  expect(readWidth()).toBeGreaterThanOrEqual(10 * 8 + 16);
});

test('restores the columns inside a group', () => {
  const children = ['Price', 'DeltaPrice', 'Symbol'].map((field) => ({ field, headerName: field }));
  const initialGridColumnState = [{ colId: 'Symbol' }, { colId: 'Price', hide: true }];
  open({ columnDefs: [{ headerName: 'Series', children }], initialGridColumnState }, 'map-search');
  expect(getHeaders()).toEqual(['Symbol', 'DeltaPrice']);
});

test('follows what definitions say of pins, least widths and order', () => {
  const columnDefs = [
    { headerName: 'Price', field: 'Price', pinned: 'right' as const, sort: true },
    { headerName: 'Name', field: 'Description', minWidth: 300 },
  ];
  const initialGridColumnState = [{ colId: 'Description', width: 100 }];
  open({ columnDefs, initialGridColumnState }, 'map-search');
  expect(getCells(0)).toEqual(['Naphtha', 'Dated Brent', 'Gasoil', 'LNG']);
  expect(document.querySelector<HTMLElement>('.header-cell')?.style.width).toBe('300px');
  expect(document.querySelector('.header .end')?.textContent).toBe('Price');
});

test('takes the columns and titles of its screen', () => {
  const columns = [
    { colId: 'Symbol', title: 'Code', hide: false },
    { colId: 'Price', title: 'Close', hide: true },
  ];
  open({ initialGridColumnState: columns }, 'symbols-grid-topicPage');
  expect(getHeaders()).toEqual(['Code']);

  const defs = [{ headerName: 'Series', children: [{ headerName: 'CLOSE', field: 'Price' }] }];
  open({ columnDefs: defs }, 'advanced-chart-grid');
  expect(document.querySelector('.header-group')?.textContent).toBe('Series');
  expect(getCells(0)).toEqual(['70.10', '101.250', '9.5', 'NA']);
});

test('a group of one narrow column has room for its title', () => {
  const toGroup = (headerName: string, ...fields: string[]) => ({
    headerName,
    children: fields.map((field) => ({ headerName: 'VALUE', field, width: 100 })),
  });
  const title = 'PCA123- 3.2.1 Crack Spreads (PCA123 PPE137 PPE174)';
  const prices = Array.from({ length: 12 }, (_, index) => `Price ${index}`);
  open(
    { columnDefs: [toGroup(title, 'Price'), toGroup('Brent', ...prices)] },
    'advanced-chart-grid',
  );
  const widths = [...document.querySelectorAll<HTMLElement>('.header-cell')].map(({ style }) =>
    Number.parseFloat(style.width),
  );
  expect(widths[0]).toBeGreaterThan(200);
  expect(widths[1]).toBe(100);
});

test('on a phone, the figures below a long title stay in sight, and its unit and day', () => {
  gridPage.width = 390;
  const month = { headerName: 'Contract', field: 'Description', pinned: 'left' as const };
  const close = { headerName: 'close', field: 'Price', width: 100 };
  const name = 'Premium low-vol coking coal FOB Australia forward curve';
  const headerName = `${name.repeat(2)} USD/MT 12/28/2026`;
  open({ columnDefs: [month, { headerName, children: [close] }] }, 'advanced-chart-grid');
  const lines = [...document.querySelectorAll('.header-group b')].map((part) => part.textContent);
  expect(lines).toEqual([expect.stringMatching(/^Premium/), 'USD/MT 12/28/2026']);
  const widths = [...document.querySelectorAll<HTMLElement>('.header-cell')].map(({ style }) =>
    Number.parseFloat(style.width),
  );
  gridPage.width = 1100;
  expect(widths).toHaveLength(2);
  expect(widths.reduce((sum, width) => sum + width, 0)).toBeLessThanOrEqual(390);
});

test('on a phone, no narrow figure is cut at the edge, and the unit of a group that goes on beyond it is seen', () => {
  const month = { headerName: 'Contract', field: 'Description', pinned: 'left' as const };
  const children = ['Price', 'DeltaPrice', 'High', 'Low'].map((field) => ({
    headerName: 'CLOSE',
    field,
    width: 61,
    isTight: true,
  }));
  const headerName = 'PCA123- Dated Brent forward USD/BBL +2';
  const rooms = [300, 320, 340, 360, 380].map((room) => {
    gridPage.width = room;
    open({ columnDefs: [month, { headerName, children }] }, 'advanced-chart-grid');
    const [pinned = 0, ...widths] = [...document.querySelectorAll<HTMLElement>('.header-cell')].map(
      ({ style }) => Number.parseFloat(style.width),
    );
    const label = document.querySelector<HTMLElement>('.header-group span');
    expect(Number.parseFloat(label?.style.maxWidth || '0')).toBeLessThan(room - pinned);
    const ends = widths.map((_, index) =>
      widths.slice(0, index + 1).reduce((sum, width) => sum + width, pinned),
    );
    return ends.some((end) => end <= room && end > room - widths.length);
  });
  gridPage.width = 1100;
  expect(rooms).toEqual(rooms.map(() => true));
});

test('a wide column gives way if all others then fit', () => {
  const columns = [
    { headerName: 'Description', field: 'Description', width: 300, minWidth: 160 },
    ...['Symbol', 'Price'].map((field) => ({ headerName: field, field, minWidth: 150 })),
  ];
  const getWidths = (room: number) => {
    gridPage.width = room;
    open({ initialGridColumnState: columns, overrideColumnDefs: true });
    gridPage.width = 1100;
    return [...document.querySelectorAll<HTMLElement>('.header-cell')].map(({ style }) =>
      Number.parseFloat(style.width),
    );
  };
  // The menus of the rows take 44.
  expect(getWidths(564)).toEqual([220, 150, 150]);
  expect(getWidths(444)).toEqual([300, 150, 150]);
});

test('what the user puts before the names stays there, but behind them on a phone, and is saved so', () => {
  const fields = ['Symbol', 'Description', 'Price', 'DeltaPrice', 'Volume', 'High', 'Low'];
  const initialGridColumnState = fields.map((field) => ({
    headerName: field,
    field,
    minWidth: 120,
    lockPinned: true,
    namesRows: field === 'Description',
  }));
  const orders = [340, 600, 1100].map((width) => {
    gridPage.width = width;
    open({ initialGridColumnState, overrideColumnDefs: true });
    return getHeaders().slice(0, 2);
  });
  gridPage.width = 1100;
  expect(orders).toEqual([
    ['Description', 'Symbol'],
    ['Symbol', 'Description'],
    ['Symbol', 'Description'],
  ]);
  press('.header-label');
  expect(getState().map(({ colId }) => colId)).toEqual([...fields, 'context_menu']);
});

test('a filter lets through what is ticked, and an empty cell or 0 is null', () => {
  const grid = open({ contextMenuTabs: ['filterMenuTab'] });
  grid.addItems([{ Description: 'Jet', DeltaPrice: 0 }], symbols.length);
  press('.header .icon-more', 2);
  const choices = [...document.querySelectorAll('.check')].map(({ textContent }) => textContent);
  expect(choices).toEqual(['Select All', '(Blanks)', '-0.5', '0', '1.25']);
  press('.check input', 2);
  press('.check input', 3);
  expect(getLast('onFilterChanged')).toEqual({
    type: 'onFilterChanged',
    payload: {
      DeltaPrice: { filterType: 'set', values: [null, '1.25'], hidden: ['-0.5', '0'] },
    },
  });
  expect(getCells(0)).toEqual(['Gasoil', 'Naphtha', 'Jet']);
  press('.text-button');
  expect(getLast('onFilterChanged')).toEqual({ type: 'onFilterChanged', payload: {} });
});

test('a filter finds a name with the apostrophe and the blank that phones type', () => {
  const grid = open({ contextMenuTabs: ['filterMenuTab'] });
  grid.addItems([{ Symbol: 'NEW', Description: "O'Neil Point" }], symbols.length);
  press('.header .icon-more', 0);
  const field = document.querySelector<HTMLInputElement>('.search');
  if (field) field.value = 'o’neil ';
  field?.dispatchEvent(new Event('input'));
  const choices = [...document.querySelectorAll('.check')].map(({ textContent }) => textContent);
  expect(choices).toEqual(['Select All', "O'Neil Point"]);
});

test('a row whose value moves stays under a filter, and so does a price that joins it', () => {
  const grid = open({ contextMenuTabs: ['filterMenuTab'] });
  press('.header .icon-more', 2);
  press('.check input', 2);
  const names = getCells(0);
  const [moved] = symbols.filter(({ Description }) => Description === names[0]);
  grid.updateItems([{ Symbol: moved?.Symbol, DeltaPrice: '7.7' }]);
  expect(getCells(0)).toEqual(names);
  grid.addItems([{ Symbol: 'NEW', Description: 'Jet', DeltaPrice: '8.8' }], symbols.length);
  expect(getCells(0)).toEqual([...names, 'Jet']);
});

test('the days by which a history grows need a tick of their own', () => {
  const columnDefs = [{ headerName: 'Date', field: 'Date' }];
  const grid = open({ columnDefs, contextMenuTabs: ['filterMenuTab'] }, 'advanced-chart-grid');
  const days = ['March 3', 'March 2', 'March 1'].map((Date, id) => ({ id, Date }));
  grid.setData(days.slice(0, 2));
  press('.header .icon-more', 0);
  press('.check input', 1);
  const [shown] = getCells(0);
  grid.setData(days);
  expect(getCells(0)).toEqual([shown]);
});

test('takes later pages and changes of rows', () => {
  const grid = open();
  grid.addItems([{ Symbol: 'NEW', Description: 'Jet' }], symbols.length);
  grid.updateItems([{ Symbol: 'PGABM00', IsAlerted: true }]);
  expect(getCells(0)).toEqual(['Dated Brent', 'Gasoil', 'Naphtha', 'LNG', 'Jet']);
  expect(document.querySelectorAll('.alerted')).toHaveLength(1);
});

test('changes no row that it cannot tell from the others, and takes no rows for none', () => {
  const grid = open({ columnDefs: [{ headerName: 'Price', field: 'Price' }] }, 'map-search');
  grid.updateItems([{ Price: '1' }]);
  expect(getCells(0)).toEqual(['70.10', '101.250', '9.5', 'NA']);
  grid.setData(JSON.parse('null'));
  expect(getCells(0)).toEqual([]);
  expect(messages).toEqual([]);
});

test('a row opens its symbol, its menu, or is ticked for the chart', () => {
  const grid = open({ symbolsMenuItems: ['alert', 'add'] });
  getRow(1)?.click();
  expect(messages.at(-1)).toEqual({ type: 'onRowClicked', event: symbols[1] });

  press('.row-menu');
  press('.menu-item', 1);
  const payload = { item: symbols[0], type: 'add' };
  expect(messages.at(-1)).toEqual({ type: 'onContextItemPress', payload });

  grid.setSelectMode(true);
  grid.setSelectedSymbols(['PCAAS00']);
  getRow(2)?.click();
  expect(messages.at(-1)).toEqual({ type: 'onSelected', symbols: ['PCAAS00', 'PAAAL00'] });
});

test.each([
  ['can only be removed from a list', undefined, ['Remove from Watchlist']],
  ['has no menu where nothing can be removed', ['alert', 'add'] as const, []],
])('a code without a price %s', (_what, symbolsMenuItems, expected) => {
  open({ symbolsMenuItems }).setData([{ Symbol: 'GONE', HasNoData: true }]);
  expect(getRow(0)?.classList.contains('no-menu')).toBe(expected.length === 0);
  press('.row-menu');
  const items = [...document.querySelectorAll('.menu-item')].map(({ textContent }) => textContent);
  expect(items).toEqual(expected);
});

test('a workspace opens its own menu of a row', () => {
  const initialGridColumnState = [{ headerName: 'Description', field: 'Description' }];
  open({ overrideColumnDefs: true, initialGridColumnState });
  press('.row-menu');
  const payload = { item: symbols[0] };
  expect(messages.at(-1)).toEqual({ type: 'onWatchlistGridContextItemPress', payload });
});

test('tells once that the user has scrolled to the last row, and again after further rows', () => {
  const grid = open();
  const getRows = (length: number) => Array.from({ length }, () => ({}));
  const scrollTo = (scrollTop: number) => {
    const scroller = Object.assign(document.querySelector('.scroller') ?? document, { scrollTop });
    scroller.dispatchEvent(new Event('scroll'));
  };
  grid.setData(getRows(20));
  scrollTo(100);
  scrollTo(320);
  grid.setData(getRows(20));
  scrollTo(320);
  grid.addItems(getRows(20), 20);
  scrollTo(1200);
  expect(messages).toEqual([320, 1200].map((top) => ({ type: 'onReachedEnd', top })));
});

test('a reader who has scrolled keeps his place when further rows come between those of a sorted table', () => {
  const grid = open();
  const getRows = (prices: readonly number[]) =>
    prices.map((price) => ({ Symbol: `S${price}`, Price: String(price) }));
  const even = Array.from({ length: 40 }, (_, index) => 2 * index);
  grid.setData(getRows(even));
  press('.header-label', 1);
  const scroller = Object.assign(document.querySelector('.scroller') ?? document, {
    scrollTop: 440,
  });
  scroller.dispatchEvent(new Event('scroll'));
  expect(getRow(10)?.textContent).toContain('S20');
  grid.addItems(getRows(even.map((price) => price + 1)), 40);
  expect(scroller).toMatchObject({ scrollTop: 880 });
  expect(getRow(20)?.textContent).toContain('S20');
});

test('a column and its group get another title while the rows stay sorted', () => {
  const getDefs = (day: string) => [
    { headerName: `Brent ${day}`, children: [{ headerName: 'close', field: 'Price' }] },
  ];
  const grid = open({ columnDefs: getDefs('12/28/2026') }, 'advanced-chart-grid');
  press('.header-label');
  const sorted = getCells(0);
  expect(sorted[0]).toBe('9.5');
  grid.setTitles(getDefs('12/29/2026'));
  expect(document.querySelector('.header-group')?.textContent).toBe('Brent 12/29/2026');
  expect(getCells(0)).toEqual(sorted);
});

test('groups rows by a column, open or closed at first', () => {
  const columnDefs = [
    { headerName: 'Region', field: 'Region', rowGroup: true },
    { headerName: 'Price', field: 'Price', rowGroup: true },
  ];
  const rows = ['Asia', 'Europe', 'Asia'].map((Region, index) => ({ Region, Price: index }));
  const groupConfig = { groupDefaultExpanded: 0 };
  open({ columnDefs, groupConfig }, 'map-search').setData(rows);
  expect([0, 1].map((index) => getRow(index)?.textContent)).toEqual(['Asia2', 'Europe1']);
  getRow(0)?.click();
  getRow(2)?.click();
  expect(getCells(1)).toEqual([undefined, undefined, undefined, '2', undefined]);
});

test('a group that comes after another one was closed is open', () => {
  const columnDefs = [{ headerName: 'Region', field: 'Region', rowGroup: true }];
  const grid = open({ columnDefs }, 'map-search');
  grid.setData([{ Region: 'Europe' }]);
  getRow(0)?.click();
  grid.addItems([{ Region: 'Asia' }], 1);
  const groups = [...document.querySelectorAll('[aria-expanded]')];
  expect(groups.map((group) => [group.textContent, group.getAttribute('aria-expanded')])).toEqual([
    ['Europe1', 'false'],
    ['Asia1', 'true'],
  ]);
});

test('rows that are put on top stand there once, however often they come', () => {
  const grid = open();
  const before = getCells(0);
  const added = [{ Symbol: 'AAWWT00', Description: 'Propane' }];
  grid.prependItems(added);
  grid.prependItems(added);
  expect(getCells(0)).toEqual([expect.stringMatching(/Propane|AAWWT00/), ...before]);
});
