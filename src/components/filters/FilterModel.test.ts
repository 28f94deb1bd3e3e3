import { FilterModel, type FilterNode } from './FilterModel';
import { getMatchingSearchCount } from './getMatchingSearchCount';
import type { ActiveFilterMap } from './MultiFilterModel';

const tree = [
  {
    Name: 'Oil',
    Children: [{ Name: 'Crude', Children: [{ Name: 'Brent' }, { Name: 'WTI' }] }, { Name: 'Fuel' }],
  },
  { Name: 'Gas', Children: [{ Name: 'Gas' }, { Name: 'LNG' }] },
  { Name: 'Shipping', Children: [{ Name: 'Fuel' }, { Name: 'Freight' }] },
  { Name: 'Coal' },
];

const marks = { selected: 'x', 'partial-selected': '-', unselected: '.' };

/** A model of a tree, and the last choice that it has reported. */
function open(active: string[], { searchText = '', defaultValues = [] as string[] } = {}) {
  let map: ActiveFilterMap = new Map();
  const model = new FilterModel(
    tree,
    {
      setActiveFilterMap: (next) => (map = next),
      getActiveFilterMap: () => map,
      getSearchText: () => searchText,
    },
    defaultValues,
  );
  map = model.getActiveFilterMap(active);

  const list = (nodes: readonly FilterNode[]): FilterNode[] =>
    nodes.flatMap((node) => [node, ...list(node.children)]);
  const nodes = list(model.getNodes());

  return {
    model,
    names: nodes.map(({ name }) => name),
    visible: () => nodes.filter((node) => model.isNodeVisible(node)).map(({ name }) => name),
    /** Top to bottom: Oil Crude Brent WTI Fuel, Gas Gas LNG, Shipping Fuel Freight, Coal. */
    marks: () => nodes.map((node) => marks[model.getNodeSelection(node)]).join(''),
    toggle(...path: string[]) {
      let found: FilterNode | undefined;
      let below = model.getNodes();
      for (const name of path) {
        found = below.find((node) => node.name === name);
        below = found?.children ?? [];
      }
      if (found) model.toggleNode(found);
    },
  };
}

test.each<[title: string, active: string[], toggled: string[][], marks: string, chosen: string[]]>([
  ['nothing stored ticks all', [], [], 'xxxxxxxxxxxx', []],
  [
    'a leaf',
    [],
    [['Coal']],
    'xxxxxxxxxxx.',
    'Oil Crude Brent WTI Fuel Gas LNG Shipping Freight'.split(' '),
  ],
  [
    'a leaf leaves its parents half ticked',
    ['Oil'],
    [['Oil', 'Crude', 'WTI']],
    '--x.x.......',
    ['Brent', 'Fuel'],
  ],
  [
    'the last child fills its parents',
    ['Brent', 'Fuel'],
    [['Oil', 'Crude', 'WTI']],
    'xxxxx...-x..',
    ['Oil', 'Crude', 'Brent', 'WTI', 'Fuel'],
  ],
  [
    'a half ticked parent is filled',
    ['Brent'],
    [['Oil']],
    'xxxxx.......',
    ['Oil', 'Crude', 'Brent', 'WTI', 'Fuel'],
  ],
  ['a full one is emptied', ['Oil', 'Coal'], [['Oil']], '...........x', ['Coal']],
  ['all again', ['Coal'], [['Oil'], ['Gas'], ['Shipping']], 'xxxxxxxxxxxx', []],
  ['a name of no entry', ['Tin'], [], '............', []],
])('%s', (_, active, toggled, expectedMarks, chosen) => {
  const screen = open(active);
  for (const path of toggled) screen.toggle(...path);
  expect(screen.marks()).toBe(expectedMarks);
  expect(screen.model.getActiveFilters()).toEqual(chosen);
});

test('a choice is the same when it is opened again, whatever names come back in other branches', () => {
  const screen = open(['Coal']);
  screen.toggle('Oil');
  screen.toggle('Gas', 'Gas');
  expect(screen.marks()).toBe('xxxxx-x....x');
  expect(open(screen.model.getActiveFilters()).marks()).toBe('xxxxx-x....x');
});

test.each([
  ['fuel', ['Coal'], true, '-...x...-x.x'],
  ['fuel', [], false, '-xxx.xxx-.xx'],
  ['crude', ['Coal'], true, '-xxx.......x'],
  ['', ['Coal'], true, 'xxxxxxxxxxxx'],
  ['', ['Coal'], false, '............'],
])('all that is found by "%s" beside %j, ticked: %s', (searchText, active, isTicked, marks) => {
  const screen = open(active, { searchText });
  screen.model.toggleAll(isTicked);
  expect(screen.marks()).toBe(marks);
});

test('a search shows what it has found and the way to it', () => {
  expect(open([], { searchText: 'fuel' }).visible()).toEqual(['Oil', 'Fuel', 'Shipping', 'Fuel']);
  expect(open([], { searchText: 'tin' }).visible()).toEqual([]);
  expect(getMatchingSearchCount(tree, 'FUEL')).toBe(2);
});

test.each([
  [['Gas'], ['Gas', 'Gas']],
  [['Crude'], ['Oil', 'Crude', 'Brent', 'WTI']],
  [['Wti'], ['Oil', 'Crude', 'WTI']],
  [
    ['Oil', 'Brent', 'Coal'],
    ['Oil', 'Crude', 'Brent', 'Coal'],
  ],
])('limited to %j', (defaultValues, names) => {
  const screen = open([], { defaultValues });
  expect(screen.names).toEqual(names);
  expect(screen.model.getNodesCount()).toBe(names.length);
  // Ticking all of a limited tree counts as ticking everything.
  expect(screen.model.getActiveFilters()).toEqual([]);
});
