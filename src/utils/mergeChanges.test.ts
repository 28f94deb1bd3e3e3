import { mergeChanges } from './mergeChanges';

const item = (id: string, more = {}) => ({ id, ...more });

test.each([
  ['changes of different members', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 3 }, { a: 2, b: 3 }],
  ['a change of the same member', { a: 1 }, { a: 2 }, { a: 3 }, { a: 2 }],
  ['removed and new members', { a: 1, b: 1 }, { b: 1, c: 1 }, { a: 2, b: 2 }, { b: 2, c: 1 }],
  ['other lists', [1], [1, 2], [1, 3], [1, 2]],
  [
    'new items',
    [item('a')],
    [item('a'), item('mine')],
    [item('theirs'), item('a')],
    [item('theirs'), item('a'), item('mine')],
  ],
  [
    'removed items',
    [item('a'), item('b'), item('c')],
    [item('b'), item('c')],
    [item('a'), item('b')],
    [item('b')],
  ],
  [
    'items that I have removed, and those that I have changed, whatever became of them',
    [item('a'), item('b')],
    [item('b', { name: 'mine' })],
    [item('a', { name: 'theirs' })],
    [item('b', { name: 'mine' })],
  ],
  [
    'changes within one item',
    [item('a', { tabs: [item('t', { title: 'T', data: {} })] })],
    [item('a', { tabs: [item('t', { title: 'Mine', data: {} })] })],
    [item('a', { tabs: [item('t', { title: 'T', data: { unit: 'BBL' } }), item('u')] })],
    [item('a', { tabs: [item('t', { title: 'Mine', data: { unit: 'BBL' } }), item('u')] })],
  ],
  [
    'entries with other names for their ids',
    {
      Criterias: [
        { Key: 'sector', Values: ['Oil'] },
        { Key: 'keyword', Values: ['crude'] },
      ],
    },
    {
      Criterias: [
        { Key: 'sector', Values: ['Gas'] },
        { Key: 'keyword', Values: ['crude'] },
      ],
    },
    {
      Criterias: [
        { Key: 'sector', Values: ['Oil'] },
        { Key: 'keyword', Values: ['lng'] },
      ],
    },
    {
      Criterias: [
        { Key: 'sector', Values: ['Gas'] },
        { Key: 'keyword', Values: ['lng'] },
      ],
    },
  ],
  [
    'entries whose ids are records',
    [],
    [{ dataset: { value: 'mine' } }],
    [{ dataset: { value: 'theirs' } }],
    [{ dataset: { value: 'theirs' } }, { dataset: { value: 'mine' } }],
  ],
  [
    'two labelled choices',
    { label: 'Sector', value: ['Oil'] },
    { label: 'Sector', value: ['Gas'] },
    { label: 'all', value: [] },
    { label: 'Sector', value: ['Gas'] },
  ],
  [
    'ticks of the same options',
    [{ Value: 'a', checked: true }],
    ['a', 'b', 'c'].map((Value) => ({ Value, checked: Value === 'b' })),
    ['a', 'b', 'c'].map((Value) => ({ Value, checked: Value !== 'b' })),
    ['a', 'b', 'c'].map((Value) => ({ Value, checked: Value !== 'a' })),
  ],
  ['lists with an id twice', [], [item('a')], [item('b'), item('b')], [item('a')]],
])('%s are joined', (_case, base, mine, theirs, joined) => {
  expect(mergeChanges<unknown>(base, mine, theirs)).toEqual(joined);
});
