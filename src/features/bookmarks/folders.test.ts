import {
  applyChange,
  type BookmarkChange,
  type BookmarkFolder,
  type BookmarkItem,
  toLists,
} from './folders';

/** A folder with members that only other clients know. */
const folder = (name: string, ...articleIds: string[]) => ({
  colour: 'red',
  category: {
    name,
    owner: 'web',
    items: articleIds.map((articleId): BookmarkItem & { note: string } => ({
      name: 'Market commentary',
      url: `#tavrin/insightsArticle?articleID=${articleId}&insightsType=`,
      details: { articleId },
      note: `of ${articleId}`,
    })),
  },
});

const read = (folders: BookmarkFolder[]) =>
  toLists(folders).map(({ name, links }) => [name, ...links.map(({ id }) => id)].join(' '));

const article = (Id: string) => ({ Id, Headline: 'Market commentary' });
const folders = [folder('Oil', 'a', 'b', 'c'), folder('Gas', 'b'), folder('Oil', 'd')];
const secondOil = toLists(folders)[2]?.id ?? '';

// All articles have the same headline, as a daily column has.
test.each<[what: string, change: BookmarkChange, lists: string[]]>([
  [
    'an article goes to the end of its list',
    { kind: 'add', article: article('x'), listId: 'Gas' },
    ['Oil a b c', 'Gas b x', 'Oil d'],
  ],
  [
    'a list is made for an article, which stays in its others',
    { kind: 'create-list', name: 'New', article: article('b') },
    ['Oil a b c', 'Gas b', 'Oil d', 'New b'],
  ],
  [
    'an article returns to its places, as far as the lists still reach',
    {
      kind: 'return',
      article: article('x'),
      places: [
        { listId: 'Oil', index: 1, item: {} },
        { listId: secondOil, index: 5, item: {} },
      ],
    },
    ['Oil a x b c', 'Gas b', 'Oil d x'],
  ],
  [
    'an article enters lists and leaves others',
    { kind: 'assign', article: article('b'), addTo: [secondOil], removeFrom: ['Oil'] },
    ['Oil a c', 'Gas b', 'Oil d b'],
  ],
  [
    'an article leaves one list',
    { kind: 'remove', articleId: 'b', listId: 'Oil' },
    ['Oil a c', 'Gas b', 'Oil d'],
  ],
  [
    'an article leaves all lists',
    { kind: 'remove-from-all', articleId: 'b' },
    ['Oil a c', 'Gas', 'Oil d'],
  ],
  [
    'what an order does not name comes first',
    { kind: 'sort-list', listId: 'Oil', articleIds: ['c', 'a'] },
    ['Oil b c a', 'Gas b', 'Oil d'],
  ],
  ['a list is added', { kind: 'create-list', name: 'New' }, [...read(folders), 'New']],
  [
    'one of two lists of a name is renamed',
    { kind: 'rename-list', listId: secondOil, name: 'Fuel' },
    ['Oil a b c', 'Gas b', 'Fuel d'],
  ],
  [
    'one of two lists of a name is deleted',
    { kind: 'delete-list', listId: secondOil },
    ['Oil a b c', 'Gas b'],
  ],
])('%s', (_what, change, lists) => {
  const changed = applyChange(folders, change);
  expect(read(changed)).toEqual(lists);
  // The service may have accepted a change although its answer was lost.
  expect(applyChange(changed, change)).toBe(changed);

  const [first] = changed;
  expect(first).toMatchObject({ colour: 'red', category: { owner: 'web' } });
  expect(first?.category.items[0]).toHaveProperty('note');
});

test('articles are found in links of every age, and what leads to none is kept but not shown', () => {
  const items = [
    { name: 'Old', url: '#tavrin/article?id=42' },
    { name: 'Web', url: '#tavrin/newsArticle?articleID=w&insightsType=' },
    { name: 'Page', url: '#tavrin/prices' },
  ];
  const saved = [{ category: { name: 'Oil', items } }];
  expect(read(saved)).toEqual(['Oil 42 w']);
  const changed = applyChange(saved, { kind: 'add', article: article('x'), listId: 'Oil' });
  expect(changed[0]?.category.items).toHaveLength(4);
});
