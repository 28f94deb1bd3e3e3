/*
 * Checks the hook that loads a list page by page, and the hooks with which a card shares a list
 * with its full view. In the paging tests, requests stay open until the test answers or fails them
 * by their index, so answers can arrive late or out of order. Rows have ids of one letter, which
 * lets a whole list be compared as a short string.
 */
import { act, renderHook } from '@testing-library/react-native';

import { LoadType } from '@/constants/contentEnums';
import { type PagingState, restartList } from '@/store/createPagingReducerHandler';
import type { ListPage } from '@/store/listRows';

import { toCardList, useCardList, useCardLoads, useSearchList } from './useSearchList';

type Page = ListPage<{ Id: string }>;

function setUp() {
  const { result } = renderHook(() => useSearchList());
  // Requests in the order they were made; `answer` and `fail` take an index into this array, not a
  // page number.
  const asked: { page: number; resolve: (page: Page) => void; reject: (e: Error) => void }[] = [];
  const search = (page: number) =>
    new Promise<Page>((resolve, reject) => void asked.push({ page, resolve, reject }));
  return {
    asked,
    // Reads `result.current` at each call, because a render replaces the state.
    getList: () => result.current[0],
    getIds: () => result.current[0].data.map(({ Id }) => Id).join(''),
    load: (loadType: LoadType, filters?: unknown) =>
      act(() => result.current[1](loadType, search, filters)),
    // Nine pages by default, so that a further page remains to be asked for; pass 1 for a list
    // that fits on one page.
    answer: (index: number, ids: string, TotalPages = 9) =>
      act(async () => {
        // A list that catches up asks a moment later.
        await Promise.resolve();
        // Looked up after the wait, as the request may not exist before it.
        const { page, resolve } = asked[index];
        resolve({ Page: page, TotalPages, Items: [...ids].map((Id) => ({ Id })) });
      }),
    fail: (index: number) => act(async () => asked[index].reject(new Error())),
  };
}

test('a page is asked for once, adds what is new, and leaves the rows if it fails or is empty', async () => {
  const { asked, load, answer, fail, getIds, getList } = setUp();
  load(LoadType.Load);
  await answer(0, 'ab');
  load(LoadType.PageLoad);
  // The second call comes while page 2 is still open and asks for nothing, so index 2 below is
  // already page 3.
  load(LoadType.PageLoad);
  await answer(1, 'bc');
  load(LoadType.PageLoad);
  await fail(2);
  // "b" arrived twice but is listed once. The failure keeps the rows and notes which kind of load
  // it came from.
  expect([getIds(), getList().errorFrom]).toEqual(['abc', LoadType.PageLoad]);
  load(LoadType.PageLoad);
  await answer(3, '');
  // An empty page ends the list, shown by -1, even though nine pages were announced.
  expect([getIds(), getList().nextPage, getList().error]).toEqual(['abc', -1, null]);
  // Page 3 occurs twice, because a failed page is asked for again.
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 3, 3]);
});

test('a card shows a failure only where there are no rows', async () => {
  const { load, answer, fail, getList } = setUp();
  load(LoadType.Load);
  await fail(0);
  expect(toCardList(getList()).error).toBeInstanceOf(Error);

  load(LoadType.Load);
  await answer(1, 'ab');
  load(LoadType.PageLoad);
  await fail(2);
  // The list has rows, so the card hides the error of the further page.
  expect(toCardList(getList())).toMatchObject({ data: [{ Id: 'a' }, { Id: 'b' }], error: null });
});

test('the late answer of an earlier search is dropped', async () => {
  const { load, answer, getIds } = setUp();
  load(LoadType.Load);
  load(LoadType.Load);
  // The second search is answered first; the answer to the first must not replace it.
  await answer(1, 'new');
  await answer(0, 'old');
  expect(getIds()).toBe('new');
});

test('a list that is brought up to date keeps its rows, and recovers from a failure', async () => {
  const { load, answer, fail, getIds, getList } = setUp();
  load(LoadType.Load);
  await fail(0);
  load(LoadType.CatchUp);
  await answer(1, 'cd');
  expect([getIds(), getList().error]).toEqual(['cd', null]);
  load(LoadType.CatchUp);
  // While it catches up, the list keeps its rows and still reads as idle.
  expect([getIds(), getList().loadType]).toEqual(['cd', LoadType.Idle]);
  await answer(2, 'abc');
  // The new "a" and "b" go in front, and the known "c" is not repeated.
  expect(getIds()).toBe('abcd');
});

test('what was published after the request of a load is read once that has ended, and stays with a further page', async () => {
  const { load, answer, getIds, getList } = setUp();
  load(LoadType.Load);
  await answer(0, 'cd');

  load(LoadType.Refresh);
  await act(async () => {});
  // The refresh is still open, so this request is held back until it has ended and becomes index
  // 2.
  load(LoadType.CatchUp);
  await answer(1, 'cd');
  await answer(2, 'bcd');
  expect(getIds()).toBe('bcd');

  load(LoadType.CatchUp);
  await act(async () => {});
  // Here the further page is requested while the catch-up is open. Its answer adds "a" in front
  // without ending the page load, and "e" then joins at the end.
  load(LoadType.PageLoad);
  await answer(3, 'abc');
  expect(getList().loadType).toBe(LoadType.PageLoad);
  await answer(4, 'de');
  expect([getIds(), getList().loadType]).toEqual(['abcde', LoadType.Idle]);
});

test('the few rows of new filters do not join those of the old ones', async () => {
  const { load, answer, getIds } = setUp();
  load(LoadType.Load, { keyword: 'tanker' });
  await answer(0, 'ab');
  load(LoadType.CatchUp, { keyword: 'Antwerp' });
  await answer(1, 'c', 1);
  // Other filters make the catch-up replace the rows instead of adding to them.
  expect(getIds()).toBe('c');
  // An equal but new object counts as the same filters, so "d" joins "c".
  load(LoadType.CatchUp, { keyword: 'Antwerp' });
  await answer(2, 'd', 1);
  expect(getIds()).toBe('dc');
});

test('a card takes the list of its full view or its own, whichever came last', () => {
  type List = PagingState<{ Id: string }>;
  const toList = (ids: string): List => ({
    ...restartList(),
    data: [...ids].map((Id) => ({ Id })),
    loadType: LoadType.Idle,
  });
  const [first, later] = [toList('a'), toList('b')];
  const [full, fullLater] = [toList('c'), toList('d')];
  const initialProps: { published?: List; own: List } = { own: first };
  const { result, rerender } = renderHook(
    ({ published, own }: typeof initialProps) => useCardList(published, own),
    { initialProps },
  );
  const shown = [result.current];
  // In turn: a failed full view is ignored, a loaded one is taken, the card's own list does not
  // displace it while loading but does once loaded, and a newer full view wins again.
  for (const props of [
    { published: { ...toList(''), error: new Error() }, own: first },
    { published: full, own: first },
    { published: full, own: { ...later, loadType: LoadType.Load } },
    { published: full, own: later },
    { published: fullLater, own: later },
  ]) {
    rerender(props);
    shown.push(result.current);
  }
  expect(shown).toEqual([first, first, full, full, later, fullLater]);
});

test('a card loads what its full view has not, also for the filters of another device', () => {
  const loads: string[] = [];
  const shown = { search: 'own', isDue: true, hasList: false };
  const { rerender } = renderHook(
    ({ search, isDue, hasList }: typeof shown) =>
      useCardLoads(search, isDue, () => void loads.push(search), hasList),
    { initialProps: shown },
  );
  const covered = { ...shown, isDue: false };
  // A search is not loaded while it is not due, nor when it becomes due after the full view has
  // brought its list. One that differs from that list is loaded, and so is the earlier one on its
  // return. The last search has no list, so it loads as soon as it is due.
  for (const props of [
    covered,
    { ...covered, search: 'chosen in the full view', hasList: true },
    { ...shown, search: 'chosen in the full view', hasList: true },
    { ...shown, search: 'of another device', hasList: true },
    { ...shown, search: 'chosen in the full view', hasList: true },
    { ...covered, search: 'closed early' },
    { ...shown, search: 'closed early' },
  ])
    rerender(props);
  expect(loads).toEqual(['own', 'of another device', 'chosen in the full view', 'closed early']);
});
