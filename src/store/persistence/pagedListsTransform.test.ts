import { LoadType } from '@/constants/contentEnums';

import { createPagedListsTransform } from './pagedListsTransform';

const makeRows = (count: number) => Array.from({ length: count }, (_, index) => ({ Id: index }));

const rows = makeRows(150);
const feed = { data: rows, nextPage: 8, loadType: LoadType.Idle, unreadCount: 0 };

test('a long list is stored by its first rows, and only when they change', () => {
  const { in: store } = createPagedListsTransform();
  const state = { all: feed, filters: {} };
  const stored = store(state, 'news', state);
  expect(stored).toEqual({
    all: { ...feed, data: rows.slice(0, 100), nextPage: 2 },
    filters: {},
  });

  const withPage = { ...state, all: { ...feed, data: [...rows, ...makeRows(20)], nextPage: 9 } };
  expect(store(withPage, 'news', withPage)).toBe(stored);
  const whileLoading = { ...state, all: { ...feed, loadType: LoadType.PageLoad } };
  expect(store(whileLoading, 'news', whileLoading)).toBe(stored);

  const withNews = { ...state, all: { ...feed, data: [{ Id: 'new' }, ...rows] } };
  expect(store(withNews, 'news', withNews)).toMatchObject({ all: { data: { 0: { Id: 'new' } } } });
});

test('anything but a paged list is stored unchanged', () => {
  const { in: store } = createPagedListsTransform();
  for (const slice of [{ values: {} }, [], 'text', null]) {
    expect(store(slice, 'settings', {})).toBe(slice);
  }
});
