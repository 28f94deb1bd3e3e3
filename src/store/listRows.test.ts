import { LoadType } from '@/constants/contentEnums';

import { restartList } from './createPagingReducerHandler';
import { addMissed, addPage, mergeMissed } from './listRows';

const toRows = (names: string) => names.split('').map((id) => ({ id }));
const toNames = (rows: readonly { id: string }[]) => rows.map(({ id }) => id).join('');
const getId = ({ id }: { id: string }) => id;
const toList = (names: string, nextPage: number) => ({
  ...restartList(),
  data: toRows(names),
  nextPage,
});

test.each([
  { name: 'new rows come first', held: 'cde', missed: 'abcd', merged: 'abcde' },
  { name: 'further pages stay', held: 'bcdefgh', missed: 'abc', merged: 'abcdefgh' },
  { name: 'what has come live stays above', held: 'Lcde', missed: 'Labc', merged: 'Labcde' },
  { name: 'a late row stands where the service has it', held: 'ac', missed: 'abc', merged: 'abc' },
  { name: 'the end of a short list', held: 'ab', missed: 'abc', merged: 'abc' },
  { name: 'nothing in common', held: 'cd', missed: 'ab', merged: 'abcd' },
])('$name', ({ held, missed, merged }) => {
  expect(toNames(mergeMissed(toRows(held), toRows(missed), getId))).toBe(merged);
});

test('a known row is renewed in its place', () => {
  const renewed = { id: 'b', price: 2 };
  const rows: { id: string; price?: number }[] = toRows('abc');
  expect(mergeMissed(rows, [renewed], getId)[1]).toBe(renewed);
});

test.each([
  { loadType: LoadType.PageLoad, rows: 'abcd', Page: 2, nextPage: 3 },
  { loadType: LoadType.PageLoad, rows: 'abcd', Page: 3, nextPage: -1 },
  { loadType: LoadType.Refresh, rows: 'bcd', Page: 1, nextPage: 2 },
])('page $Page of 3 that comes for "$loadType" leaves $rows', ({ loadType, rows, ...page }) => {
  const answer = { Items: toRows('bccd'), Page: page.Page, TotalPages: 3 };
  const list = addPage(toList('ab', 2), answer, getId, loadType);
  expect(toNames(list.data)).toBe(rows);
  expect(list).toMatchObject({ nextPage: page.nextPage, loadType: LoadType.Idle });
});

test.each([
  { name: 'fewer pages than are held', held: 4, read: 2, isJoined: true, rows: 'abcd', next: 4 },
  { name: 'more pages than are held', held: 2, read: 5, isJoined: true, rows: 'abcd', next: 5 },
  { name: 'rows above a whole list', held: -1, read: 2, isJoined: true, rows: 'abcd', next: -1 },
  { name: 'rows down to the end', held: 2, read: -1, isJoined: true, rows: 'abcd', next: -1 },
  { name: 'rows far above the list', held: 4, read: 6, isJoined: false, rows: 'abc', next: 6 },
])('after a list has missed $name, page $next is next', ({ held, read, isJoined, rows, next }) => {
  const missed = { items: toRows('abc'), nextPage: read, isJoined };
  const list = addMissed(toList('cd', held), missed, getId);
  expect(toNames(list.data)).toBe(rows);
  expect(list.nextPage).toBe(next);
});
