import { LoadType } from '@/constants/contentEnums';

import { pagedListsTransform } from './pagedListsTransform';

const makeRows = (count: number) => Array.from({ length: count }, (_, index) => ({ Id: index }));

const rows = makeRows(150);
const feed = { data: rows, nextPage: 8, loadType: LoadType.Idle, unreadCount: 0 };

const store = (slice: unknown) => pagedListsTransform.in(slice, 'news', {});

test('a long list is stored by its first rows, whatever is loaded after them', () => {
  const state = { all: feed, filters: {} };
  const stored = store(state);
  expect(stored).toEqual({
    all: { ...feed, data: rows.slice(0, 100), nextPage: 2 },
    filters: {},
  });

  const withPage = { ...state, all: { ...feed, data: [...rows, ...makeRows(20)], nextPage: 9 } };
  expect(store(withPage)).toEqual(stored);
  const whileLoading = { ...state, all: { ...feed, loadType: LoadType.PageLoad } };
  expect(store(whileLoading)).toEqual(stored);

  const withNews = { ...state, all: { ...feed, data: [{ Id: 'new' }, ...rows] } };
  expect(store(withNews)).toMatchObject({ all: { data: { 0: { Id: 'new' } } } });
});

test('anything but a paged list is stored unchanged', () => {
  for (const slice of [{ values: {} }, [], 'text', null]) {
    expect(store(slice)).toBe(slice);
  }
});
