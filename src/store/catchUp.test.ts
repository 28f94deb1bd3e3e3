import { LoadType } from '@/constants/contentEnums';

import { readMissed, readOn } from './catchUp';
import { restartList } from './createPagingReducerHandler';
import { addCurrent, getNextPage } from './listRows';

const toRows = (names: string) => names.split('').map((id) => ({ id }));
const toNames = (rows: readonly { id: string }[]) => rows.map(({ id }) => id).join('');
const getId = ({ id }: { id: string }) => id;

/** Each text is a page. */
const createReader = (pages: readonly string[]) =>
  jest.fn(async (page: number) => ({
    Items: toRows(pages[page - 1] ?? ''),
    Page: page,
    TotalPages: pages.length,
  }));

describe('a list is read', () => {
  const read = (held: string, ...pages: string[]) =>
    readMissed({
      held: toRows(held),
      getId,
      readPage: createReader(pages),
      isWanted: () => true,
    });

  test.each([
    { name: 'to the first page that ends in known rows', held: 'Lfg', pages: ['Lab', 'cdf', 'ghi'], found: 'Labcdf' }, // prettier-ignore
    { name: 'to its end', held: 'x', pages: ['a', 'b'], found: 'ab' },
  ])('$name', async ({ held, pages, found }) => {
    const missed = await read(held, ...pages);
    expect(toNames(missed?.items ?? [])).toBe(found);
    expect(missed?.isJoined).toBe(true);
  });

  test('anew when it has moved on too far', async () => {
    const missed = await read('z', ...'abcdefghi');
    expect(missed).toMatchObject({ isJoined: false, nextPage: 6 });
  });
});

test.each([
  { name: 'is the one after the last', held: 'ab', pages: ['ab', 'cd'], asked: [2], found: 'cd' },
  { name: 'has one new row', held: 'Lab', pages: ['La', 'bc', 'd'], asked: [2], found: 'bc' },
  { name: 'is far down', held: 'KLMNOPab', pages: ['KL', 'MN', 'OP', 'ab', 'cd'], asked: [2, 4, 5], found: 'cd' }, // prettier-ignore
  { name: 'is nearer than the rows tell, as some are gone', held: 'KL1234ab', pages: ['KL', 'ab', 'cd', 'ef'], asked: [2, 4, 3], found: 'cd' }, // prettier-ignore
  { name: 'is the last', held: 'KLab', pages: ['KL', 'ab'], asked: [2], found: 'ab' },
])('the next page with a new row $name', async ({ held, pages, asked, found }) => {
  const readPage = createReader(pages);
  const page = await readOn(
    { data: toRows(held), nextPage: 2 },
    LoadType.PageLoad,
    getId,
    readPage,
  );
  expect(toNames(page.Items)).toBe(found);
  expect(readPage.mock.calls).toEqual(asked.map((number) => [number]));
});

test('a list whose service answers every page with the first has ended', async () => {
  const readPage = jest.fn(async () => ({ Items: toRows('ab'), Page: 1, TotalPages: 99 }));
  const list = { data: toRows('ab'), nextPage: 2 };
  const page = await readOn(list, LoadType.PageLoad, getId, readPage);
  expect(getNextPage(page)).toBe(-1);
  expect(readPage.mock.calls.length).toBeLessThan(10);
});

test.each([
  { name: 'down to a known one', pages: ['xy', 'zb', 'cd'], asked: 2, merged: 'xyzbcde' },
  { name: 'below a corrected one', pages: ['cx', 'yz', 'vb', 'de'], asked: 3, merged: 'xyzvbcde' },
  { name: 'in their place, as they are too many', pages: ['dp', 'qr', 'st', 'uv', 'wx', 'yz', 'bc'], asked: 5, merged: 'dpqrstuvwx' }, // prettier-ignore
])('missed rows come above the known ones, $name', async ({ pages, asked, merged }) => {
  const readPage = createReader(pages);
  const list = { ...restartList(), data: toRows('bcde'), nextPage: 3 };
  const page = await readOn(list, LoadType.CatchUp, getId, readPage);
  expect(readPage).toHaveBeenCalledTimes(asked);
  expect(toNames(addCurrent(list, page, getId).data)).toBe(merged);
});

test('a refresh takes the first page as it comes', async () => {
  const readPage = createReader(['ab', 'cd']);
  const list = { data: toRows('abcd'), nextPage: 2 };
  const page = await readOn(list, LoadType.Refresh, getId, readPage);
  expect(toNames(page.Items)).toBe('ab');
});

test('a read that fails is tried again, unless a later one has begun', async () => {
  jest.useFakeTimers();
  const readPage = jest
    .fn()
    .mockRejectedValueOnce(new Error('lost'))
    .mockResolvedValue({ Items: toRows('a'), Page: 1, TotalPages: 1 });
  const request = { held: toRows('a'), getId, readPage };
  let isWanted = true;
  const missed = readMissed({ ...request, isWanted: () => isWanted });
  await jest.advanceTimersByTimeAsync(5000);
  expect(await missed).toMatchObject({ isJoined: true });

  readPage.mockRejectedValueOnce(new Error('lost'));
  const overtaken = readMissed({ ...request, isWanted: () => isWanted });
  isWanted = false;
  await jest.advanceTimersByTimeAsync(5000);
  expect(await overtaken).toBeUndefined();
  expect(readPage).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
