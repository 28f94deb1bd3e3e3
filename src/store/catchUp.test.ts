import { mergeMissed, readMissed } from './catchUp';

const toRows = (names: string) => names.split('').map((id) => ({ id }));
const toNames = (rows: readonly { id: string }[]) => rows.map(({ id }) => id).join('');
const getId = ({ id }: { id: string }) => id;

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

describe('a list is read', () => {
  const read = (held: string, ...pages: string[]) => {
    const readPage = jest.fn(async (page: number) => ({
      items: toRows(pages[page - 1] ?? ''),
      nextPage: page < pages.length ? page + 1 : -1,
    }));
    return readMissed({ held: toRows(held), getId, readPage, isWanted: () => true });
  };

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

test('a read that fails is tried again, unless a later one has begun', async () => {
  jest.useFakeTimers();
  const readPage = jest
    .fn()
    .mockRejectedValueOnce(new Error('lost'))
    .mockResolvedValue({ items: toRows('a'), nextPage: -1 });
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
